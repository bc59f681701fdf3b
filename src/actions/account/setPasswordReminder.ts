import { showError } from '../../components/themed/showError'
import { setPasswordReminderRequest } from '../../state/settings/localSettings'
import type { ThunkAction } from '../../state/thunk'
import type { PasswordReminderState } from '../../state/types/settings'

/** Nobody waits for the file. */
export const setPasswordReminder =
  (passwordReminder: PasswordReminderState): ThunkAction<void> =>
  (dispatch, getState) =>
    void setPasswordReminderRequest(getState().core.account, passwordReminder).catch(showError)
