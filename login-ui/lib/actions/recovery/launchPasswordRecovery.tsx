/*
 * Asks for a username in an overlay and fetches the questions that belong to it and the recovery
 * key. START_RECOVERY_LOGIN then carries key, name and questions together. Where the user types
 * the token by hand, a first overlay supplies the key and the username overlay follows.
 */
import { asMaybeUsernameError } from '../../../../core-shim/types/errors'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import { TextInputModal } from '../../components/themed/TextInputModal'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

/** Asks whose account it is, and leads to the questions of its owner. */
export const launchPasswordRecovery =
  (recoveryKey: string): ThunkAction<void> =>
  (dispatch, _getState, { context }) => {
    async function handleSubmit(username: string): Promise<boolean> {
      try {
        // Both values are needed here, so this call also tests the name: the scene changes only
        // after it has succeeded.
        const userQuestions = await context.fetchRecovery2Questions(recoveryKey, username)
        dispatch({ type: 'START_RECOVERY_LOGIN', data: { recoveryKey, userQuestions, username } })
        return true
      } catch (error) {
        showError(asMaybeUsernameError(error) == null ? error : strings.recovery_by_username_error)
        return false
      }
    }
    OverlayHost.show<string | undefined>((bridge) => (
      <TextInputModal
        autoCapitalize="none"
        autoCorrect={false}
        bridge={bridge}
        inputLabel={strings.username}
        message={strings.recover_by_username}
        title={strings.password_recovery}
        onSubmit={handleSubmit}
      />
    )).catch(showError)
  }

/** For who has the token of the recovery mail at hand, but no link. */
export const askForRecoveryToken = (): ThunkAction<void> => (dispatch) => {
  // Without an onSubmit, the text is not checked here; a wrong token shows only when the questions
  // are fetched for a username.
  OverlayHost.show<string | undefined>((bridge) => (
    <TextInputModal
      autoCapitalize="none"
      autoCorrect={false}
      bridge={bridge}
      inputLabel={strings.recovery_token}
      message={strings.initiate_password_recovery}
      title={strings.password_recovery}
    />
  )).then((token) => {
    if (token != null) dispatch(launchPasswordRecovery(token.trim()))
  }, showError)
}
