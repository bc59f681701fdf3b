import { combineReducers } from 'redux'

import type { Action } from './Action'
import { emptyAccountRecord } from './emptyAccountRecord'
import { resetOnLogout } from './resetOnLogout'
import { zelkLogin } from './zelkLogin'
import type { ZelkAccount } from '../../core-shim/types/account'
import type { ZelkContext } from '../../core-shim/types/context'
import type { ZelkFileStore } from '../../core-shim/types/stores'

function account(state: ZelkAccount = emptyAccountRecord, action: Action): ZelkAccount {
  if (action.type === 'LOGIN') return action.data
  return action.type === 'LOGOUT' ? emptyAccountRecord : state
}

// The store's first action fills both, before anyone can read them.
function context(state = {} as ZelkContext, action: Action): ZelkContext {
  return action.type === 'CORE/CONTEXT/ADD_CONTEXT' ? action.data.context : state
}
function fileStore(state = {} as ZelkFileStore, action: Action): ZelkFileStore {
  return action.type === 'CORE/CONTEXT/ADD_CONTEXT' ? action.data.fileStore : state
}

function otpErrorShown(state = false, action: Action): boolean {
  if (action.type === 'OTP_ERROR_SHOWN') return true
  return action.type === 'LOGOUT' ? false : state
}

export const core = combineReducers({ account, context, fileStore, otpErrorShown, zelkLogin: resetOnLogout(zelkLogin) })
