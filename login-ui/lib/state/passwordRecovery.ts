import type { Action } from './Action'
import type { RecoveryQuestion } from '../types'

export interface PasswordRecoveryState {
  /** Those on offer. */
  questionsList: readonly RecoveryQuestion[]
  /** The two that the user has chosen, if any. */
  userQuestions: readonly string[]
  /** Of the account that is being recovered. */
  recoveryKey?: string
}
const initialState: PasswordRecoveryState = { questionsList: [], userQuestions: [] }

export function passwordRecovery(state = initialState, action: Action): PasswordRecoveryState {
  switch (action.type) {
    case 'START_CHANGE_RECOVERY':
      return { ...state, questionsList: action.data.questionsList, userQuestions: action.data.userQuestions }
    case 'START_RECOVERY_LOGIN':
      return { ...state, recoveryKey: action.data.recoveryKey, userQuestions: action.data.userQuestions }
    default:
      return state
  }
}
