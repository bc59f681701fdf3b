import { snooze } from '../../helpers/snooze'
import type { ThunkAction } from '../../state/thunk'

/** Counts a lock-out down, until it is over or another user has been picked. */
export const processWait =
  (message: string, wait: number): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    for (let left = wait; left > 0; left--) {
      await snooze(1000)
      if (getState().login.wait !== left) return
      dispatch({ type: 'LOGIN_PIN_FAIL', data: { message, wait: left - 1 } })
    }
  }
