/*
 * Joins the slices into the store's one reducer and derives the type of the whole state from them.
 * The smallest slices are written here, the larger ones imported. There is no common reset: a
 * slice decides for itself what a logout means, so contacts and a waiting link stay while the
 * exchange rates go.
 */
import { combineReducers } from 'redux'
import type { Reducer, StateFromReducersMapObject } from 'redux'

import { account } from './account'
import type { Action } from './Action'
import { core } from './core'
import { cryptoExchange } from './cryptoExchange'
import { network } from './network'
import { permissions } from './permissions'
import { reuse } from './reuse'
import type { DeepLink } from './types/DeepLink'
import type { DeviceReferral } from './types/referral'
import type { GuiExchangeRates } from './types/wallets'
import { ui } from './ui'
import type { Contact } from '../../platform/addressBook.types'

const noContacts: Contact[] = []
function contacts(state = noContacts, action: Action): Contact[] {
  return action.type === 'CONTACTS/LOAD_CONTACTS_SUCCESS' ? action.data.contacts : state
}

const noReferral: DeviceReferral = { messages: [], plugins: [] }
function deviceReferral(state = noReferral, action: Action): DeviceReferral {
  return action.type === 'DEVICE_REFERRAL_LOADED' ? action.data : state
}

/**
 * One shared object, so that a logout before any rates have arrived changes nothing.
 */
const noRates: GuiExchangeRates = {}
function exchangeRates(state = noRates, action: Action): GuiExchangeRates {
  // The new rates replace the old ones as a whole, so a pair missing from them is gone. If all are
  // equal, reuse keeps the old object.
  if (action.type === 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES') return reuse(state, action.data.exchangeRates)
  return action.type === 'LOGOUT' ? noRates : state
}

/** The user that the login scene picks first. */
function nextUsername(state: string | null = null, action: Action): string | null {
  // A missing name must become null, as combineReducers throws when a slice returns undefined.
  return action.type === 'LOGOUT' ? (action.data.username ?? null) : state
}

/** The one link that waits until the app can follow it. */
function pendingDeepLink(state: DeepLink | null = null, action: Action): DeepLink | null {
  // A newer link takes the place of one that still waits.
  if (action.type === 'DEEP_LINK_RECEIVED') return action.data
  return action.type === 'DEEP_LINK_HANDLED' ? null : state
}

/**
 * These keys become the keys of RootState, so renaming one changes what selectors read.
 */
const slices = {
  contacts,
  deviceReferral,
  exchangeRates,
  nextUsername,
  pendingDeepLink,
  account,
  core,
  cryptoExchange,
  permissions,
  ui,
  network,
}

export type RootState = StateFromReducersMapObject<typeof slices>
// The library's type takes no starting state from reducers that know their actions.
export const rootReducer = combineReducers(slices) as unknown as Reducer<RootState, Action>
