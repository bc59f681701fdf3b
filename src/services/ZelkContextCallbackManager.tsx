/*
 * Listens to the `error` event of the core's context. An error recognised as an OTP error goes to
 * an action of its own; another one becomes a drop-down alert, or is only logged while an earlier
 * alert is still up.
 */
import { useEffect } from 'react'

import { asMaybeOtpError } from '../../core-shim/types/errors'
import { handleOtpError } from '../actions/account/handleOtpError'
import { AlertDropdown } from '../components/themed/AlertDropdown'
import { OverlayHost } from '../components/themed/OverlayHost'
import { makeErrorLog, translateError } from '../helpers/errors'
import { yellowText } from '../helpers/logColors'
import { useDispatch, useSelector } from '../state/hooks'

/** Resolves when the notice is gone. */
function showError(error: Error): Promise<void> {
  console.log(yellowText(`Showing core drop-down alert: ${makeErrorLog(error)}`))
  return OverlayHost.show((bridge) => <AlertDropdown bridge={bridge} message={translateError(error)} warning />)
}

/** Shows what fails in the core's background: one notice at a time, since failures come in swarms. */
export function ZelkContextCallbackManager() {
  const dispatch = useDispatch()
  const context = useSelector((state) => state.core.context)
  useEffect(() => {
    // Belongs to one subscription, so a new context starts with no notice counted.
    let isShowing = false
    return context.on('error', async (error) => {
      console.log(makeErrorLog(error))
      const otpError = asMaybeOtpError(error)
      // Comes before the check of `isShowing`, so an OTP error is handled even while a notice is
      // up.
      if (otpError != null) return dispatch(handleOtpError(otpError))
      if (isShowing) return
      isShowing = true
      await showError(error)
      isShowing = false
    })
  }, [context, dispatch])
  return null
}
