import { useState } from 'react'

import { useSaidOnce } from './useSaidOnce'
import { asMaybePasswordError } from '../../../../core-shim/types/errors'
import { useSecondsLeft } from '../../../../ui-kit/useSecondsLeft'
import { describeLockOut } from '../../helpers/describeLockOut'

const none = { username: '', message: '', lockedUntil: 0 }

/** The error line of a form that logs in. It is for the user who was refused alone, and during a lock-out it says how long that lasts. */
export function useRefusal(username: string) {
  const [refusal, setRefusal] = useState(none)
  const seconds = useSecondsLeft(refusal.lockedUntil)
  const live = useSaidOnce(seconds)

  /** `wrongSecret` is what a refusal without a lock-out says about the typed secret. */
  function refuse(error: unknown, wrongSecret?: string): void {
    const passwordError = asMaybePasswordError(error)
    const message = error instanceof Error ? error.message : String(error)
    if (passwordError?.wait) setRefusal({ username, message: '', lockedUntil: Date.now() + 1000 * passwordError.wait })
    else setRefusal({ username, message: passwordError == null ? message : (wrongSecret ?? message), lockedUntil: 0 })
  }
  const text = seconds > 0 ? describeLockOut(seconds) : refusal.message
  return { errorMessage: refusal.username === username ? text : '', live, refuse, clear: () => setRefusal(none) }
}
