import { OverlayHost } from '../../components/themed/OverlayHost'
import { Actions } from '../../navigation/Actions'
import { LOGIN } from '../../navigation/sceneKeys'
import type { ThunkAction } from '../../state/thunk'

/** Back to the login scene, which picks the named user first. */
export const logoutRequest =
  (username?: string): ThunkAction<void> =>
  (dispatch, getState) => {
    Actions.popTo(LOGIN)
    OverlayHost.clear()
    const { account } = getState().core
    dispatch({ type: 'LOGOUT', data: { username } })
    if (account.id != null) account.logout().catch((error) => console.log('Failed to log out', String(error)))
  }
