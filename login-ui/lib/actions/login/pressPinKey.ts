import { loginWithPin } from './loginWithPin'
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
