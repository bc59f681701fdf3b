/*
 * Starts the logout watch, waits for the Touch ID set-up, marks the login as done and clears the
 * overlays, so the host gets the account last, together with what that set-up returned.
 */
import { watchLogout } from './watchLogout'
import type { ZelkAccount } from '../../../../core-shim/types/account'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { enableTouchIdAfterLogin } from '../../helpers/touchId'
import type { ThunkAction } from '../../state/thunk'

/** Hands the account to the host. */
export const submitLogin =
  (account: ZelkAccount): ThunkAction<Promise<void>> =>
  async (dispatch, _getState, { onLogin }) => {
    dispatch(watchLogout(account))
    const touchIdInfo = await enableTouchIdAfterLogin(account)
    dispatch({ type: 'LOGIN_SUCCEESS' })
    OverlayHost.clear()
    onLogin(account, touchIdInfo)
  }
