import type { Action } from './Action'
import type { ZelkAccount } from '../../../core-shim/types/account'

/** The account that a flow works on. */
export function account(state: ZelkAccount | null = null, action: Action): ZelkAccount | null {
  switch (action.type) {
    case 'AUTH_GOT_IN':
    case 'CREATE_ACCOUNT_SUCCESS':
    case 'START_CHANGE_PASSWORD':
    case 'START_CHANGE_PIN':
    case 'START_RESECURE':
    case 'START_SECURITY_ALERT':
      return action.data
    case 'START_CHANGE_RECOVERY':
    case 'START_OTP_REPAIR':
      return action.data.account
    default:
      return state
  }
}

/** For the scenes that only an account leads to. */
export function getAccount(state: { account: ZelkAccount | null }): ZelkAccount {
  if (state.account == null) throw new TypeError('The login store holds no account')
  return state.account
}
