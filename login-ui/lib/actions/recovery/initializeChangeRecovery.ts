/*
 * Fetches the earlier questions if the account has a recovery key, then opens the set-up with them
 * and the full list to choose from.
 */
import type { ZelkAccount } from '../../../../core-shim/types/account'
import { showError } from '../../components/themed/showError'
import { questionsList } from '../../helpers/recoveryQuestions'
import type { ThunkAction } from '../../state/thunk'

/** Opens the set-up of password recovery, with the questions that the user has chosen before. */
export const initializeChangeRecovery =
  (account: ZelkAccount): ThunkAction<Promise<void>> =>
  async (dispatch, _getState, { context }) => {
    let userQuestions: string[] = []
    if (account.recoveryKey != null) {
      try {
        userQuestions = await context.fetchRecovery2Questions(account.recoveryKey, account.username)
      } catch (error) {
        // The set-up still opens, with userQuestions empty as for an account without a key.
        showError(error)
      }
    }
    dispatch({ type: 'START_CHANGE_RECOVERY', data: { account, questionsList, userQuestions } })
  }
