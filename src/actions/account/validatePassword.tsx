/*
 * Asks for the account's password in a modal and tells the caller whether it was given. The
 * account is taken before the modal opens, so the check runs against that one even if the state
 * changes meanwhile. The modal hands a submitted text to handleSubmit, which answers true or the
 * message of a refusal.
 */
import { OverlayHost } from '../../components/themed/OverlayHost'
import { TextInputModal } from '../../components/themed/TextInputModal'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

interface Options {
  title?: string
  message?: string
  warning?: string
  submitLabel?: string
}

/** True once the user has typed the account's password. */
export const validatePassword =
  ({ title = strings.confirm_password_text, ...options }: Options = {}): ThunkAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)

    async function handleSubmit(password: string): Promise<true | string> {
      if (!(await account.checkPassword(password))) return strings.password_reminder_invalid
      // The check takes time, and the user may have left the account by its end.
      if (isHere()) dispatch({ type: 'PASSWORD_USED' })
      return true
    }
    const password = await OverlayHost.show<string | undefined>((bridge) => (
      <TextInputModal
        {...options}
        autoCorrect={false}
        bridge={bridge}
        inputLabel={strings.enter_your_password}
        returnKeyType="go"
        secureTextEntry
        title={title}
        onSubmit={handleSubmit}
      />
    ))
    // Compared with null, since only null or undefined mean that no password was given.
    return password != null
  }
