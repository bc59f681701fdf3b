import { useEffect, useState } from 'react'

import { useSaidOnce } from './useSaidOnce'
import { asMaybePasswordError } from '../../../../core-shim/types/errors'
import { strings } from '../../locales/strings'

const none = { username: '', message: '', lockedUntil: 0 }

/** The error line of a form that logs in. It is for the user who was refused alone, and during a lock-out it says how long that lasts. */
export function useRefusal(username: string) {
  const [refusal, setRefusal] = useState(none)
  const [seconds, setSeconds] = useState(0)
  const live = useSaidOnce(seconds)

  useEffect(() => {
    if (refusal.lockedUntil === 0) return
    const timer = setInterval(() => {
      const left = Math.ceil((refusal.lockedUntil - Date.now()) / 1000)
      if (left > 0) setSeconds(left)
      else setRefusal(none)
    }, 1000)
    return () => clearInterval(timer)
  }, [refusal])

  /** `wrongSecret` is what a refusal without a lock-out says about the typed secret. */
  function refuse(error: unknown, wrongSecret?: string): void {
    const passwordError = asMaybePasswordError(error)
    const wait = Math.ceil(passwordError?.wait ?? 0)
    const message = error instanceof Error ? error.message : String(error)
    setSeconds(wait)
    setRefusal({ username, message: passwordError == null ? message : (wrongSecret ?? message), lockedUntil: wait > 0 ? Date.now() + 1000 * wait : 0 })
  }
  const isLocked = refusal.lockedUntil > 0
  const text = isLocked ? strings.account_locked_for.replace(/\s*\n/, ' ').replace('%1$s', String(seconds)) : refusal.message
  return { errorMessage: refusal.username === username ? text : '', live, refuse, clear: () => setRefusal(none) }
}
