import { asMaybeOtpError, asMaybePasswordError } from '../../../../core-shim/types/errors'
import { showToast } from '../../components/themed/showToast'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'
import type { LoginAttempt } from '../../types'
import { login } from '../login/login'

/** Repeats a refused login once its owner has approved it on another device, or the time has come. */
export const retryWhenReady =
  (attempt: LoginAttempt): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { context }) => {
    const { isLoggingIn, otpError, otpResetDate } = getState().login
    if (isLoggingIn || otpError == null) return
    const { voucherActivates, voucherAuth, voucherId } = otpError
    if (!(await context.hasReadyVoucher({ resetDate: otpResetDate, voucherActivates, voucherAuth, voucherId }))) return
    // the user may have gone another way meanwhile
    if (getState().scene.currentScene !== 'OtpScene' || getState().login.otpError !== otpError || getState().login.isLoggingIn) return
    showToast(strings.otp_scene_retrying)
    try {
      await dispatch(login(attempt))
    } catch (error) {
      // the owner has changed the password meanwhile: to try the old one again and again would lock them out
      if (asMaybePasswordError(error) != null && getState().scene.currentScene === 'OtpScene') dispatch({ type: 'START_PASSWORD_LOGIN' })
      if (asMaybeOtpError(error) == null) throw error // the scene shows what is new about it
    }
  }
