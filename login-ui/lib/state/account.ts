import type { Action } from './Action'
import type { ZelkAccount } from '../../../core-shim/types/account'

/** The account that a flow works on. */
export const account = (state: ZelkAccount | null = null, action: Action): ZelkAccount | null =>
  action.type === 'CREATE_ACCOUNT_SUCCESS' ? action.data : state
