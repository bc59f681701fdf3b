import type { PasswordRecoveryState } from './passwordRecovery'
import type { PreviousUsersState } from './previousUsers'
import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkContext } from '../../../core-shim/types/context'
import type { OtpError } from '../../../core-shim/types/errors'
import type { LoginAttempt, Touch } from '../types'

export type PasswordRules = ReturnType<ZelkContext['checkPasswordRules']>

interface Bare {
  type:
    | 'AUTH_LOGGING_IN'
    | 'CLEAR_CREATE_ERROR_MESSAGE'
    | 'LOGIN_ABANDONED'
    | 'LOGIN_FAIL'
    | 'LOGIN_SUCCEESS'
    | 'NEW_ACCOUNT_WELCOME'
    | 'NEW_ACCOUNT_USERNAME'
    | 'NEW_ACCOUNT_PASSWORD'
    | 'NEW_ACCOUNT_PIN'
    | 'NEW_ACCOUNT_TOS'
    | 'NEW_ACCOUNT_WAIT'
    | 'NEW_ACCOUNT_REVIEW'
    | 'PASSWORD_CHANGED'
    | 'RESECURE_PIN'
    | 'RESET_APP'
    | 'START_LANDING'
    | 'START_PASSWORD_LOGIN'
    | 'START_PIN_LOGIN'
}

export type Action =
  | Bare
  | { type: 'AUTH_UPDATE_CONFIRM_PASSWORD'; data: { password: string; error: string | null } }
  | { type: 'AUTH_UPDATE_PASSWORD'; data: { password: string; passwordStatus: PasswordRules; passwordCheckString: string; error: string | null } }
  | { type: 'AUTH_UPDATE_PIN'; data: string }
  | { type: 'AUTH_UPDATE_USERNAME'; data: string }
  | { type: 'CREATE_ACCOUNT_FAIL'; data: string }
  | { type: 'CREATE_ACCOUNT_SUCCESS'; data: ZelkAccount }
  | { type: 'CREATE_UPDATE_PIN'; data: { pin: string; error: string | null } }
  | { type: 'CREATE_UPDATE_USERNAME'; data: { username: string; error: string | null } }
  | { type: 'LOGIN_PIN_FAIL'; data: { message: string; wait?: number } }
  | { type: 'OTP_ERROR'; data: { attempt: LoginAttempt; error: OtpError } }
  | { type: 'OTP_RESET_REQUEST'; data: Date }
  | { type: 'SET_PREVIOUS_USERS'; data: PreviousUsersState }
  | { type: 'SET_TOUCH'; data: Touch }
  | { type: 'AUTH_GOT_IN' | 'START_CHANGE_PASSWORD' | 'START_CHANGE_PIN' | 'START_RESECURE' | 'START_SECURITY_ALERT'; data: ZelkAccount }
  | { type: 'START_CHANGE_RECOVERY'; data: Pick<PasswordRecoveryState, 'questionsList' | 'userQuestions'> & { account: ZelkAccount } }
  | { type: 'START_OTP_REPAIR'; data: { account: ZelkAccount; error: OtpError } }
  | { type: 'START_RECOVERY_LOGIN'; data: { recoveryKey: string; userQuestions: string[]; username: string } }
