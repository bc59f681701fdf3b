import { snooze } from '../../helpers/snooze'
import type { ThunkAction } from '../../state/thunk'

/** Counts a lock-out down, until it is over or another user has been picked. */
export const processWait =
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
