import type { Action, PasswordRules } from './Action'

/** The sign-up form. */
export interface CreateState {
  username: string | null
  password: string | null
  confirmPassword: string | null
  pin: string
  passwordStatus: PasswordRules | null
  createPasswordErrorMessage: string | null
  confirmPasswordErrorMessage: string | null
  pinErrorMessage: string | null
  usernameErrorMessage: string | null
  createErrorMessage: string | null
  /** On the way from a lost password: a new one is set already. */
  passwordChanged: boolean
}

const initialState: CreateState = {
  username: null,
  password: null,
  confirmPassword: null,
  pin: '',
  passwordStatus: null,
  createPasswordErrorMessage: null,
  confirmPasswordErrorMessage: null,
  pinErrorMessage: null,
  usernameErrorMessage: null,
  createErrorMessage: null,
  passwordChanged: false,
}

export function create(state = initialState, action: Action): CreateState {
  switch (action.type) {
    case 'CREATE_ACCOUNT_FAIL':
      return { ...state, createErrorMessage: action.data }
    case 'CLEAR_CREATE_ERROR_MESSAGE':
      return { ...state, createErrorMessage: null }
    case 'CREATE_UPDATE_USERNAME':
      return { ...state, username: action.data.username, usernameErrorMessage: action.data.error }
    case 'CREATE_UPDATE_PIN':
      return { ...state, pin: action.data.pin, pinErrorMessage: action.data.error }
    case 'AUTH_UPDATE_PASSWORD': {
      const { error, password, passwordStatus } = action.data
      const confirmPasswordErrorMessage = password === state.confirmPassword ? null : state.confirmPasswordErrorMessage
      return { ...state, password, passwordStatus, createPasswordErrorMessage: error, confirmPasswordErrorMessage }
    }
    case 'AUTH_UPDATE_CONFIRM_PASSWORD':
      return { ...state, confirmPassword: action.data.password, confirmPasswordErrorMessage: action.data.error }
    case 'PASSWORD_CHANGED':
      return { ...initialState, passwordChanged: true }
    case 'LOGIN_SUCCEESS':
    case 'RESET_APP':
    case 'START_RESECURE':
      return initialState
    default:
      return state
  }
}
