import { completeLogin } from './completeLogin'
import type { ZelkAccount } from '../../../../core-shim/types/account'
import type { ThunkAction } from '../../state/thunk'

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
