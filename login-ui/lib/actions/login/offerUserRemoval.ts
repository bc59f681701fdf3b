/*
 * Asks for confirmation, removes the saved user and reloads the previous users. offerUserRemoval
 * shows a failure on the screen, while deleteUserFromDevice rejects with it.
 */
import { removeUserFromDevice } from './removeUserFromDevice'
import { showButtons } from '../../components/themed/showButtons'
import { showError } from '../../components/themed/showError'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'
import { getPreviousUsers } from '../startUp/getPreviousUsers'

/** Asks before a saved user is removed from this device. */
export const offerUserRemoval =
  (username: string): ThunkAction<Promise<void>> =>
  async (dispatch) => {
    // The name is inserted through a function because a plain replacement string would expand
    // patterns such as $&.
    const answer = await showButtons({
      title: strings.delete_account,
      message: strings.delete_username_account.replace('%1$s', () => username),
      buttons: { ok: { label: strings.delete }, cancel: { label: strings.cancel, type: 'secondary' } },
    })
    if (answer === 'ok') await dispatch(deleteUserFromDevice(username)).catch(showError)
  }

export const deleteUserFromDevice =
  (username: string): ThunkAction<Promise<void>> =>
  async (dispatch, _getState, { context }) => {
    try {
      await removeUserFromDevice(context, username)
    } finally {
      // Runs after a failed removal too, so the list shows what is really left.
      await dispatch(getPreviousUsers())
    }
  }
