import { useEffect, useEffectEvent, useState } from 'react'

import { useSelector } from '../../state/hooks'

const pause = 1000

/** `error` tells why a name can't be had. */
export interface NameAnswer {
  error?: string
}

/** Asks about a name once it has stayed the same for a moment. An answer counts only for the question that it belongs to, and stays when the line goes. */
export function useNameCheck(question: string | undefined, ask: () => Promise<NameAnswer>) {
  const [known, setKnown] = useState<{ question: string; answer: NameAnswer }>()
  const answer = known != null && known.question === question ? known.answer : undefined
  const isConnected = useSelector((state) => state.network.isConnected)
  const isChecking = isConnected && question != null && answer == null
  const askNow = useEffectEvent(ask)
  useEffect(() => {
    if (!isChecking) return
    let isCurrent = true
    const timer = setTimeout(() => {
      void askNow().then((answer) => {
        if (isCurrent) setKnown({ question, answer })
      })
    }, pause)
    return () => {
      isCurrent = false
      clearTimeout(timer)
    }
  }, [isChecking, question])
  return { answer, isChecking }
}
