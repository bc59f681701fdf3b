import { openAccount } from './openAccount'
import { showError } from '../../components/themed/showError'
import { snooze } from '../../helpers/async'
import { EnvConfig } from '../../helpers/EnvConfig'
import type { ThunkAction } from '../../state/thunk'

const { YOLO_PASSWORD, YOLO_USERNAME } = EnvConfig
let isDone = false

/** Spares a developer who has set YOLO_USERNAME and YOLO_PASSWORD the typing, once in each run of the app. */
export const logInForDevelopment = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  if (YOLO_PASSWORD == null || YOLO_USERNAME == null || isDone) return
  isDone = true
  await snooze(500)
  try {
    const account = await getState().core.context.loginWithPassword(YOLO_USERNAME, YOLO_PASSWORD)
    await dispatch(openAccount(account))
  } catch (error) {
    showError(error)
  }
}
