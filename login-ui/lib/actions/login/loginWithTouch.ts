import { runLogin } from './login'
import { getLoginKey } from '../../helpers/touchId'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

/** Does nothing for a user without biometric login, or when they decline the system's prompt. */
export const loginWithTouch =
  (username: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { accountOptions, context }) => {
    if (getState().login.isLoggingIn) return
    const loginKey = await getLoginKey(username, `Touch to login user: "${username}"`, strings.login_with_password)
    if (loginKey == null) return
    await dispatch(runLogin(() => context.loginWithKey(username, loginKey, accountOptions)))
  }
