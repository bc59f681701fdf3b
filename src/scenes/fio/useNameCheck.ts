import { useEffect, useEffectEvent, useState } from 'react'

const pause = 1000

/** `error` tells why a name can't be had. */
export interface NameAnswer {
  error?: string
}

/** Asks about a name once it has stayed the same for a moment. An answer counts only for the question that it belongs to. */
export function useNameCheck(question: string | undefined, ask: () => Promise<NameAnswer>) {
  const [known, setKnown] = useState<{ question: string; answer: NameAnswer }>()
  const askNow = useEffectEvent(ask)
  useEffect(() => {
    if (question == null) return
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
  }, [question])
  const answer = known != null && known.question === question ? known.answer : undefined
  return { answer, isChecking: question != null && answer == null }
}
