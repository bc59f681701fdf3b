import type { OtpError } from '../../../../core-shim/types/errors'
import { asMaybeOtpError } from '../../../../core-shim/types/errors'
import { showError } from '../../components/themed/showError'
import { showTextInput } from '../../components/themed/showTextInput'
import { strings } from '../../locales/strings'
import { getAccount } from '../../state/account'
import type { ThunkAction } from '../../state/thunk'
import type { LoginAttempt } from '../../types'
import { login, settleLogin } from '../login/login'

/** Asks for the two-factor code that another device shows. */
function askForBackupCode(tryCode: (code: string) => Promise<void>): void {
  async function handleSubmit(code: string): Promise<string | true> {
    try {
      await tryCode(code)
      return true
    } catch (error) {
      // the latter is no code at all
      if (asMaybeOtpError(error) != null || (error as Error).message === 'Unexpected end of data') return strings.backup_key_incorrect
      throw error
    }
  }
  showTextInput({
    title: strings.otp_backup_code_modal_title,
    message: strings.otp_instructions,
    inputLabel: strings.backup_key_label,
    autoCapitalize: 'characters',
    autoCorrect: false,
    returnKeyType: 'done',
    onSubmit: handleSubmit,
  }).catch(showError)
}

/** Tries a refused login again, with a code. */
export const enterBackupCode =
  (attempt: LoginAttempt): ThunkAction<void> =>
  (dispatch) =>
    askForBackupCode(async (code) => {
      // another try may be running, and the first way in counts
      if (await dispatch(settleLogin())) return
      // what follows a login may ask the user more
      await Promise.race([dispatch(login(attempt, code)), dispatch(settleLogin())])
    })

/** Gives an open account the code that it lacks. */
export const repairWithBackupCode =
  (): ThunkAction<void> =>
  (dispatch, getState, { onComplete }) =>
    askForBackupCode(async (code) => {
      const account = getAccount(getState())
      try {
        await account.repairOtp(code)
      } catch (error) {
        const otpError: OtpError | undefined = asMaybeOtpError(error)
        if (otpError != null) dispatch({ type: 'START_OTP_REPAIR', data: { account, error: otpError } })
        throw error
      }
      onComplete()
    })
