import { attemptLogin } from './attemptLogin'
import { processWait } from './processWait'
import { runLogin } from './runLogin'
import { asMaybeNetworkError, asMaybePasswordError, asMaybeUsernameError } from '../../../../core-shim/types/errors'
import { snooze } from '../../helpers/snooze'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

/** Never rejects: the outcome arrives as actions. */
export const loginWithPin =
  (username: string, pin: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { accountOptions, context }) => {
    async function getAccount() {
      // the spinner is drawn before the key derivation takes the processor
      await snooze(300)
      return attemptLogin(context, { type: 'pin', username, pin }, accountOptions)
    }
    try {
      await dispatch(runLogin(getAccount))
    } catch (error) {
      console.log('LOG IN WITH PIN ERROR ', String(error))
      if (getState().login.username !== username) return
      const message = describe(error)
      const wait = Math.ceil(asMaybePasswordError(error)?.wait ?? 0)
      dispatch({ type: 'LOGIN_PIN_FAIL', data: { message, wait } })
      if (wait > 0) void dispatch(processWait(message, wait))
    }
  }

function describe(error: unknown): string {
  if (asMaybePasswordError(error) != null) return strings.invalid_pin
  if (asMaybeUsernameError(error) != null) return strings.pin_not_enabled
  const message = error instanceof Error ? error.message : String(error)
  return asMaybeNetworkError(error) == null ? message : `${message} ${strings.pin_network_error_full_password}`
}
