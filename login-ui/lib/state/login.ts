import type { Action } from './Action'
import type { OtpError } from '../../../core-shim/types/errors'
import type { LoginAttempt } from '../types'

/** The login form and its outcome. */
export interface LoginState {
  /** Shown on the PIN scene. */
  errorMessage: string | null
  /** From the start of a login or a sign-up until it has failed, or for good: meanwhile no other may start. */
  isLoggingIn: boolean
  /** There is an account, on its way to the host, or nobody waits for one any more. */
  gotIn: boolean
  loginSuccess: boolean
  /** What two-factor protection refused, to be tried again. */
  otpAttempt?: LoginAttempt
  otpError?: OtpError
  /** When that protection ends, once somebody has asked for it. */
  otpResetDate?: Date
  /** Typed on the keypad, for `username` alone. */
  pin: string
  username: string
  /** The seconds left of a lock-out. */
  wait: number
}

const initialState: LoginState = { errorMessage: null, isLoggingIn: false, gotIn: false, loginSuccess: false, pin: '', username: '', wait: 0 }

/** Whoever is picked again still has to wait. */
const pickUser = (state: LoginState, username: string): LoginState =>
  state.username === username ? state : { ...state, errorMessage: null, pin: '', username, wait: 0 }

export function login(state = initialState, action: Action): LoginState {
  switch (action.type) {
    case 'SET_PREVIOUS_USERS': {
      const { startupUser } = action.data
      return startupUser == null ? state : pickUser(state, startupUser.username)
    }
    case 'AUTH_UPDATE_USERNAME':
      return pickUser(state, action.data)
    case 'AUTH_UPDATE_PIN':
      return { ...state, pin: action.data, errorMessage: null }
    case 'AUTH_LOGGING_IN':
      return { ...state, isLoggingIn: true }
    case 'AUTH_GOT_IN':
    case 'LOGIN_ABANDONED':
      return { ...state, isLoggingIn: true, gotIn: true }
    case 'OTP_ERROR':
    case 'START_OTP_REPAIR': {
      const { error } = action.data
      return { ...state, otpAttempt: 'attempt' in action.data ? action.data.attempt : undefined, otpError: error, otpResetDate: error.resetDate }
    }
    case 'OTP_RESET_REQUEST':
      return { ...state, otpResetDate: action.data }
    case 'START_RECOVERY_LOGIN':
      return pickUser(state, action.data.username)
    case 'LOGIN_SUCCEESS':
      return { ...state, loginSuccess: true, otpAttempt: undefined, errorMessage: null, wait: 0 }
    case 'LOGIN_FAIL':
      return { ...state, isLoggingIn: false, gotIn: false, loginSuccess: false, pin: '' }
    case 'LOGIN_PIN_FAIL':
      return { ...state, errorMessage: action.data.message, pin: '', wait: action.data.wait ?? 0 }
    case 'RESET_APP':
      return { ...initialState, username: state.username }
    default:
      return state
  }
}
