import { attemptLogin } from './attemptLogin'
import { runLogin } from './runLogin'
import type { ThunkAction } from '../../state/thunk'
import type { LoginAttempt } from '../../types'

/** Settles when the host has the account; rejects with the core's error. */
export const login =
  (attempt: LoginAttempt): ThunkAction<Promise<void>> =>
  (dispatch, _getState, { accountOptions, context }) =>
    dispatch(runLogin(() => attemptLogin(context, attempt, accountOptions)))
