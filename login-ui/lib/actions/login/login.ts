import type { ZelkAccount } from '../../../../core-shim/types/account'
import type { ZelkAccountOptions, ZelkContext } from '../../../../core-shim/types/context'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { setMostRecentUsers } from '../../helpers/recentUsers'
import { enableTouchIdAfterLogin } from '../../helpers/touchId'
import type { ThunkAction } from '../../state/thunk'
import type { LoginAttempt } from '../../types'

/** Settles when the host has the account; rejects with the core's error. */
export const login =
  (attempt: LoginAttempt): ThunkAction<Promise<void>> =>
  (dispatch, _getState, { accountOptions, context }) =>
    dispatch(runLogin(() => attemptLogin(context, attempt, accountOptions)))

export const attemptLogin = (context: ZelkContext, attempt: LoginAttempt, options: ZelkAccountOptions): Promise<ZelkAccount> =>
  attempt.type === 'password'
    ? context.loginWithPassword(attempt.username, attempt.password, options)
    : context.loginWithPIN(attempt.username, attempt.pin, options)

/** One login at a time: while one runs, a second does nothing. */
export const runLogin =
  (getAccount: () => Promise<ZelkAccount>): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().login.isLoggingIn) return
    dispatch({ type: 'AUTH_LOGGING_IN' })
    try {
      await dispatch(completeLogin(await getAccount()))
    } catch (error) {
      dispatch({ type: 'LOGIN_FAIL' })
      throw error
    }
  }

/** What follows every login, on the way to the host. */
export const completeLogin =
  (account: ZelkAccount): ThunkAction<Promise<void>> =>
  async (dispatch) => {
    await setMostRecentUsers(account.username).catch((error: unknown) => console.log(String(error)))
    await dispatch(submitLogin(account))
  }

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

/** Once the account is logged out, its screen starts anew. */
export const watchLogout =
  (account: ZelkAccount): ThunkAction<void> =>
  (dispatch) => {
    account.watch('loggedIn', (loggedIn: boolean) => {
      if (!loggedIn) dispatch({ type: 'RESET_APP' })
    })
  }
