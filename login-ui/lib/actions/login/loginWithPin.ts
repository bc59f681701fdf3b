import { login } from './login'
import { asMaybeNetworkError, asMaybeOtpError, asMaybePasswordError, asMaybeUsernameError } from '../../../../core-shim/types/errors'
import { snooze } from '../../helpers/snooze'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

/** Adds a digit to the PIN, or takes the last one "back". The fourth logs in. */
export const pressPinKey =
  (key: string): ThunkAction<void> =>
  (dispatch, getState) => {
    // two quick touches may come before the keypad is drawn anew: only the store knows the PIN so far
    const { isLoggingIn, pin, username, wait } = getState().login
    if (isLoggingIn || wait > 0 || pin.length === 4) return
    const next = key === 'back' ? pin.slice(0, -1) : pin + key
    dispatch({ type: 'AUTH_UPDATE_PIN', data: next })
    if (next.length === 4) void dispatch(loginWithPin(username, next))
  }

/** Never rejects: the outcome arrives as actions. */
export const loginWithPin =
  (username: string, pin: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    try {
      await dispatch(login({ type: 'pin', username, pin }))
    } catch (error) {
      console.log('LOG IN WITH PIN ERROR ', String(error))
      if (getState().login.username !== username || asMaybeOtpError(error) != null) return
      const message = describe(error)
      const wait = Math.ceil(asMaybePasswordError(error)?.wait ?? 0)
      dispatch({ type: 'LOGIN_PIN_FAIL', data: { message, wait } })
      if (wait > 0) void dispatch(processWait(message, wait))
    }
  }

/** Counts a lock-out down, until it is over or another user has been picked. */
const processWait =
  (message: string, wait: number): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const end = Date.now() + 1000 * wait
    let left = wait
    while (left > 0) {
      await snooze(1000)
      if (getState().login.wait !== left) return
      // timers stand still while the app is in the background
      left = Math.max(0, Math.min(left - 1, Math.ceil((end - Date.now()) / 1000)))
      dispatch({ type: 'LOGIN_PIN_FAIL', data: { message, wait: left } })
    }
  }

function describe(error: unknown): string {
  if (asMaybePasswordError(error) != null) return strings.invalid_pin
  if (asMaybeUsernameError(error) != null) return strings.pin_not_enabled
  const message = error instanceof Error ? error.message : String(error)
  return asMaybeNetworkError(error) == null ? message : `${message} ${strings.pin_network_error_full_password}`
}
