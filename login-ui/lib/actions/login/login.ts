import { Keyboard } from 'react-native'

import { checkOtpReminder } from './checkOtpReminder'
import type { ZelkAccount } from '../../../../core-shim/types/account'
import type { ZelkAccountOptions, ZelkContext } from '../../../../core-shim/types/context'
import { asMaybeOtpError } from '../../../../core-shim/types/errors'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showButtons } from '../../components/themed/showButtons'
import { logAnd } from '../../helpers/logAnd'
import { setMostRecentUsers } from '../../helpers/recentUsers'
import { hasSecurityAlerts } from '../../helpers/securityAlerts'
import { snooze } from '../../helpers/snooze'
import { enableTouchIdAfterLogin } from '../../helpers/touchId'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'
import type { LoginAttempt } from '../../types'

/** Settles when the host has the account, or the user a scene that leads there; rejects with the core's error. */
export const login =
  (attempt: LoginAttempt, otpKey?: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { accountOptions, context }) => {
    const { currentScene } = getState().scene
    try {
      await dispatch(runLogin(() => attemptLogin(context, attempt, { ...accountOptions, otp: otpKey, otpKey })))
    } catch (error) {
      const otpError = asMaybeOtpError(error)
      const isHere = getState().scene.currentScene === currentScene && getState().login.username === attempt.username
      if (otpError != null && isHere) dispatch({ type: 'OTP_ERROR', data: { attempt, error: otpError } })
      throw error
    }
  }

async function attemptLogin(context: ZelkContext, attempt: LoginAttempt, options: ZelkAccountOptions): Promise<ZelkAccount> {
  const { username } = attempt
  switch (attempt.type) {
    case 'password':
      return context.loginWithPassword(username, attempt.password, options)
    case 'pin':
      // the spinner is drawn before the key derivation takes the processor
      await snooze(300)
      return context.loginWithPIN(username, attempt.pin, options)
    case 'recovery':
      return context.loginWithRecovery2(attempt.recoveryKey, username, attempt.answers, options)
  }
}

/** One login at a time: while one runs, a second does nothing. */
export const runLogin =
  (getAccount: () => Promise<ZelkAccount>): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { isLoggingIn, username } = getState().login
    if (isLoggingIn) return
    dispatch({ type: 'AUTH_LOGGING_IN' })
    let account: ZelkAccount
    try {
      account = await getAccount()
    } catch (error) {
      if (getState().login.gotIn) return // by another device's approval
      dispatch({ type: 'LOGIN_FAIL' })
      throw error
    }
    const { login, scene } = getState()
    if (!login.gotIn && (login.username !== username || scene.currentScene.startsWith('NewAccount'))) {
      dispatch({ type: 'LOGIN_FAIL' }) // its user has gone another way
      return account.logout()
    }
    await dispatch(completeLogin(account))
  }

/** Waits for a login that runs already. Tells whether it got in, so that no other is needed. */
export const settleLogin = (): ThunkAction<Promise<boolean>> => async (_dispatch, getState) => {
  while (getState().login.isLoggingIn && !getState().login.gotIn) await snooze(100)
  return getState().login.gotIn
}

/** What follows every login, on the way to the host. Only the first account gets there. */
export const completeLogin =
  (account: ZelkAccount): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { skipSecurityAlerts = false }) => {
    if (getState().login.gotIn) return account.logout()
    dispatch({ type: 'AUTH_GOT_IN', data: account })
    OverlayHost.clear()
    Keyboard.dismiss()
    await setMostRecentUsers(account.username).catch(logAnd(undefined))
    if (!account.loggedIn) return
    if (!skipSecurityAlerts && hasSecurityAlerts(account)) {
      dispatch({ type: 'START_SECURITY_ALERT', data: account })
    } else if (account.recoveryLogin) {
      await showButtons({ message: strings.recovery_successful, buttons: { ok: { label: strings.ok } } })
      dispatch({ type: 'START_RESECURE', data: account })
    } else {
      await checkOtpReminder(account).catch(logAnd(undefined))
      await dispatch(submitLogin(account))
    }
  }

/** Hands the account to the host. */
const submitLogin =
  (account: ZelkAccount): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { onLogin }) => {
    if (getState().login.loginSuccess || !account.loggedIn) return
    dispatch({ type: 'LOGIN_SUCCEESS' })
    dispatch(watchLogout(account))
    const touchIdInfo = await enableTouchIdAfterLogin(account)
    OverlayHost.clear()
    onLogin?.(account, touchIdInfo)
  }

/** The host has taken the login screen away, for a fresh one: nobody gets in here any more, and no question stays. */
export const abandonLogin = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { account, login } = getState()
  if (login.loginSuccess) return
  dispatch({ type: 'LOGIN_ABANDONED' })
  OverlayHost.clear()
  await account?.logout()
}

/** Ends the way that began with a lost password or with security alerts. */
export const completeResecure =
  (): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { onComplete, onLogin }) => {
    const { account, scene } = getState()
    if (account == null) return
    if (onLogin != null) await dispatch(submitLogin(account))
    // somebody else has asked while the user chose a new password
    else if (scene.currentScene !== 'SecurityAlertScene' && hasSecurityAlerts(account)) dispatch({ type: 'START_SECURITY_ALERT', data: account })
    else onComplete()
  }

/** Once the account is logged out, its screen starts anew. */
export const watchLogout =
  (account: ZelkAccount): ThunkAction<void> =>
  (dispatch) => {
    account.watch('loggedIn', (loggedIn: boolean) => {
      if (!loggedIn) dispatch({ type: 'RESET_APP' })
    })
  }
