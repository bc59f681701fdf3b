import type { ZelkAccount } from '../../../../core-shim/types/account'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { logEvent } from '../../helpers/logEvent'
import { OTP_REMINDER_KEY_NAME_CREATED_AT, OTP_REMINDER_STORE_NAME } from '../../helpers/otpReminder'
import { setMostRecentUsers } from '../../helpers/recentUsers'
import { snooze } from '../../helpers/snooze'
import { enableTouchIdAfterLogin } from '../../helpers/touchId'
import type { ThunkAction } from '../../state/thunk'
import { settleLogin, watchLogout } from '../login/login'
import { getPreviousUsers } from '../startUp/getPreviousUsers'

const log = (error: unknown) => console.log(String(error))

/** Creates the account and shows it for review. Once it exists, no failure leads back to a name that is now taken. */
export const createUser =
  ({ username, password, pin }: { username: string; password: string; pin: string }): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { accountOptions, context }) => {
    if (getState().scene.currentScene === 'NewAccountWaitScene') return
    dispatch({ type: 'NEW_ACCOUNT_WAIT' })
    // the waiting scene is drawn before the key derivation takes the processor, and a login that was left alone ends first
    await snooze(300)
    if (await dispatch(settleLogin())) return
    dispatch({ type: 'AUTH_LOGGING_IN' })
    let account: ZelkAccount
    try {
      account = await context.createAccount(username, password, pin, accountOptions)
    } catch (error) {
      log(error)
      dispatch({ type: 'LOGIN_FAIL' })
      dispatch({ type: 'CREATE_ACCOUNT_FAIL', data: error instanceof Error ? error.message : String(error) })
      dispatch({ type: 'NEW_ACCOUNT_USERNAME' })
      return
    }

    if (getState().login.gotIn) return account.logout()
    dispatch({ type: 'AUTH_GOT_IN', data: account })
    dispatch(watchLogout(account))
    await enableTouchIdAfterLogin(account)
    dispatch({ type: 'CREATE_ACCOUNT_SUCCESS', data: account })
    dispatch({ type: 'NEW_ACCOUNT_REVIEW' })
    logEvent('Signup_Create_User_Success')
    await setMostRecentUsers(account.username).catch(log)
    await account.dataStore.setItem(OTP_REMINDER_STORE_NAME, OTP_REMINDER_KEY_NAME_CREATED_AT, String(Date.now())).catch(log)
    await dispatch(getPreviousUsers()).catch(log)
  }

/** Hands the new account to the host. */
export const confirmAndFinish =
  (): ThunkAction<void> =>
  (dispatch, getState, { onLogin }) => {
    const { account, login } = getState()
    if (account == null || login.loginSuccess) return
    dispatch({ type: 'LOGIN_SUCCEESS' })
    OverlayHost.clear()
    onLogin?.(account)
  }
