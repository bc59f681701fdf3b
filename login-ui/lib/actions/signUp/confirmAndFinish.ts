/*
 * Marks the login as done before it calls onLogin, so a second call finds loginSuccess set and
 * hands over nothing.
 */
import { OverlayHost } from '../../components/themed/OverlayHost'
import type { ThunkAction } from '../../state/thunk'

/** Hands the new account to the host. */
export const confirmAndFinish =
  (): ThunkAction<void> =>
  (dispatch, getState, { onLogin }) => {
    const { account, login } = getState()
    if (account == null || login.loginSuccess) return
    dispatch({ type: 'LOGIN_SUCCEESS' })
    OverlayHost.clear()
    onLogin(account)
  }
