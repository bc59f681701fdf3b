import { showButtons } from '../../components/themed/showButtons'
import { showError } from '../../components/themed/showError'
import { strings } from '../../locales/strings'
import { getAccount } from '../../state/account'
import type { ThunkAction } from '../../state/thunk'

/** Asks the server to end the two-factor protection of the account that this device may not use. */
const requestOtpReset =
  (): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { context }) => {
    const { otpAttempt, otpError } = getState().login
    const { username } = otpAttempt ?? getAccount(getState())
    const resetDate = await context.requestOtpReset(username, otpError?.resetToken ?? '')
    // somebody else may have been refused meanwhile
    if (getState().login.otpError?.loginId === otpError?.loginId) dispatch({ type: 'OTP_RESET_REQUEST', data: resetDate })
  }

export const showResetModal = (): ThunkAction<void> => (dispatch) => {
  async function handlePress(): Promise<true> {
    await dispatch(requestOtpReset())
    return true
  }
  showButtons({
    title: strings.disable_otp_header,
    message: strings.disable_otp_modal_body,
    buttons: { ok: { label: strings.disable_otp_button, onPress: handlePress } },
    closeArrow: true,
  }).catch(showError)
}
