/*
 * Gathers the state of several scenes under one reducer, where a slice sees every action but only
 * its own part of the state. The simplest slices are written here, the larger ones imported. Flags
 * for work in progress are raised by one action and lowered by its outcome, so whoever dispatches
 * the first must see to the second as well.
 */
import { combineReducers } from 'redux'

import type { Action } from '../Action'
import type { FioAddress, FioDomain } from '../types/fio'
import { update } from '../update'
import { createWallet } from './createWallet'
import { sendConfirmation } from './sendConfirmation'
import { transactionList } from './transactionList'

interface EditTokenState {
  editCustomTokenProcessing: boolean
}
function editToken(state: EditTokenState = { editCustomTokenProcessing: false }, action: Action): EditTokenState {
  switch (action.type) {
    case 'EDIT_CUSTOM_TOKEN_START':
      return update(state, { editCustomTokenProcessing: true })
    // The failure and the three kinds of success all lower the flag. A new way for an edit to end
    // needs its action listed here, or the flag stays raised.
    case 'EDIT_CUSTOM_TOKEN_FAILURE':
    case 'ADD_NEW_TOKEN_THEN_DELETE_OLD_SUCCESS':
    case 'OVERWRITE_THEN_DELETE_TOKEN_SUCCESS':
    case 'UPDATE_EXISTING_TOKEN_SUCCESS':
      return update(state, { editCustomTokenProcessing: false })
    default:
      return state
  }
}

interface FioAddressState {
  fioAddresses: FioAddress[]
  fioDomains: FioDomain[]
  fioAddressesLoading: boolean
}
const noNames: FioAddressState = { fioAddresses: [], fioDomains: [], fioAddressesLoading: false }
function fioAddress(state = noNames, action: Action): FioAddressState {
  switch (action.type) {
    case 'FIO/SET_FIO_ADDRESSES_PROGRESS':
      // The addresses already known stay in place while new ones load.
      return update(state, { fioAddressesLoading: true })
    case 'FIO/SET_FIO_ADDRESSES':
      // Only the arrival of addresses ends the loading. Domains come with their own action below,
      // which leaves the flag alone, so either may arrive first.
      return update(state, { fioAddresses: action.data.fioAddresses, fioAddressesLoading: false })
    case 'FIO/SET_FIO_DOMAINS':
      return update(state, { fioDomains: action.data.fioDomains })
    default:
      return state
  }
}

interface RequestTypeState {
  useLegacyAddress: boolean
}
function requestType(state: RequestTypeState = { useLegacyAddress: false }, action: Action): RequestTypeState {
  return action.type === 'NEW_RECEIVE_ADDRESS' ? update(state, { useLegacyAddress: false }) : state
}

interface ScanState {
  scanEnabled: boolean // the scanner may act on a code
  torchEnabled: boolean
}
function scan(state: ScanState = { scanEnabled: false, torchEnabled: false }, action: Action): ScanState {
  switch (action.type) {
    case 'ENABLE_SCAN':
      return update(state, { scanEnabled: true })
    case 'DISABLE_SCAN':
      // Leaves torchEnabled as it was: the two flags are independent.
      return update(state, { scanEnabled: false })
    case 'TOGGLE_ENABLE_TORCH':
      // Turns over the current value, so the action carries no data and sending it twice changes
      // nothing in the end.
      return update(state, { torchEnabled: !state.torchEnabled })
    default:
      return state
  }
}

interface TransactionDetailsState {
  subcategories: string[] // "Expense:Air Travel"
}
function transactionDetails(state: TransactionDetailsState = { subcategories: [] }, action: Action): TransactionDetailsState {
  // Replaces the whole list, so the action must carry all subcategories and not just the added
  // ones.
  return action.type === 'SET_TRANSACTION_SUBCATEGORIES' ? update(state, { subcategories: action.data.subcategories }) : state
}

/** What scenes keep beyond a single visit. */
export const scenes = combineReducers({
  createWallet,
  editToken,
  fioAddress,
  requestType,
  scan,
  sendConfirmation,
  transactionDetails,
  transactionList,
})
