/*
 * Leads from a recovery token to the login by questions. The token comes from the caller or from a
 * text input; a second input asks for the username, and the questions fetched for both go into
 * START_RECOVERY_LOGIN.
 */
import { asMaybeUsernameError } from '../../../../core-shim/types/errors'
import { showError } from '../../components/themed/showError'
import { showTextInput } from '../../components/themed/showTextInput'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

const plainText = { autoCapitalize: 'none', autoCorrect: false } as const

/** Asks whose account it is, and leads to the questions of its owner. */
export const launchPasswordRecovery =
  (recoveryKey: string): ThunkAction<void> =>
  (dispatch, _getState, { context }) => {
    async function handleSubmit(username: string): Promise<boolean> {
      try {
        const userQuestions = await context.fetchRecovery2Questions(recoveryKey, username)
        dispatch({ type: 'START_RECOVERY_LOGIN', data: { recoveryKey, userQuestions, username } })
        return true
      } catch (error) {
        // Only a username error is put into words about the name; other errors, such as a failed
        // request, are shown as they come.
        showError(asMaybeUsernameError(error) == null ? error : strings.recovery_by_username_error)
        return false
      }
    }
    const question = { title: strings.password_recovery, message: strings.recover_by_username, inputLabel: strings.username }
    showTextInput({ ...plainText, ...question, onSubmit: handleSubmit }).catch(showError)
  }

/** For who has the token of the recovery mail at hand, but no link. */
export const askForRecoveryToken = (): ThunkAction<void> => (dispatch) => {
  const question = { title: strings.password_recovery, message: strings.initiate_password_recovery, inputLabel: strings.recovery_token }
  showTextInput({ ...plainText, ...question }).then((token) => {
    // A pasted " abc " becomes "abc", and null, when no token was entered, starts nothing.
    if (token != null) dispatch(launchPasswordRecovery(token.trim()))
  }, showError)
}
