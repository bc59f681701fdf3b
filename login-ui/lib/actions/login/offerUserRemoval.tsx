/*
 * Asks in a modal, then removes the saved user and reloads the previous users. Only the answer
 * "ok" removes anything; cancel or undefined ends the action without a change.
 */
import { removeUserFromDevice } from './removeUserFromDevice'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'
import { getPreviousUsers } from '../startUp/getPreviousUsers'

/** Asks before a saved user is removed from this device. */
export const offerUserRemoval =
  (username: string): ThunkAction<Promise<void>> =>
  async (dispatch) => {
    // The bridge carries the modal's answer back to this await. The username goes in through a
    // function, so that a $ in it is taken literally.
    const answer = await OverlayHost.show<'ok' | 'cancel' | undefined>((bridge) => (
      <ButtonsModal
        bridge={bridge}
        buttons={{ ok: { label: strings.delete }, cancel: { label: strings.cancel, type: 'secondary' } }}
        message={strings.delete_username_account.replace('%1$s', () => username)}
        title={strings.delete_account}
      />
    ))
    // The rejection ends here as a message to the user; callers of deleteUserFromDevice itself
    // must handle it.
    if (answer === 'ok') await dispatch(deleteUserFromDevice(username)).catch(showError)
  }

export const deleteUserFromDevice =
  (username: string): ThunkAction<Promise<void>> =>
  async (dispatch, _getState, { context }) => {
    try {
      await removeUserFromDevice(context, username)
    } finally {
      await dispatch(getPreviousUsers())
    }
  }
