/*
 * Applies the outcome of adding, editing, replacing or deleting a custom token to the settings
 * state. Where a token is added, the whole list comes from the action; otherwise the matching
 * entry is patched in place. Deleting removes nothing: the token stays in both places with
 * isVisible false.
 */
import type { CustomTokenInfo } from '../../../core-shim/types/wallet'
import type { Action } from '../Action'
import { initialState } from './initialState'
import type { SettingsState } from '../types/settings'

type Change = Partial<CustomTokenInfo>

/** The tokens that the user added by hand: in their list, and each again under its code. */
export function tokenSettings(state: SettingsState, action: Action): SettingsState {
  switch (action.type) {
    case 'ADD_NEW_CUSTOM_TOKEN_SUCCESS': {
      const { tokenObj, settings } = action.data
      return { ...withRecord(state, tokenObj.currencyCode, tokenObj), customTokens: settings.customTokens }
    }
    case 'UPDATE_EXISTING_TOKEN_SUCCESS': {
      const { tokenObj } = action.data
      return change(state, tokenObj.currencyCode, tokenObj)
    }
    case 'OVERWRITE_THEN_DELETE_TOKEN_SUCCESS': {
      const { tokenObj, oldCurrencyCode } = action.data
      // The surviving token may have been deleted before, hence isVisible: true. Replacing ABC by
      // a hidden XYZ shows XYZ with its new values and then hides ABC.
      return hide(change(state, tokenObj.currencyCode, { ...tokenObj, isVisible: true }), oldCurrencyCode)
    }
    case 'ADD_NEW_TOKEN_THEN_DELETE_OLD_SUCCESS': {
      const { code, oldCurrencyCode, setSettings, tokenObj } = action.data
      return hide({ ...withRecord(state, code, tokenObj), customTokens: setSettings.customTokens }, oldCurrencyCode)
    }
    case 'DELETE_CUSTOM_TOKEN_SUCCESS':
      return hide(state, action.data.currencyCode)
    default:
      return state
  }
}

function change(state: SettingsState, currencyCode: string, changes: Change): SettingsState {
  const customTokens = state.customTokens.map((token) => (token.currencyCode === currencyCode ? { ...token, ...changes } : token))
  // The new list comes after the spread, or the state's old one would win. It is set even when
  // withRecord refuses a code that is a setting's name.
  return { ...withRecord(state, currencyCode, { ...state[currencyCode as Uppercase<string>], ...changes }), customTokens }
}

const hide = (state: SettingsState, currencyCode: string) => change(state, currencyCode, { isVisible: false })

// Codes come from links too: none may pass for a setting.
const withRecord = (state: SettingsState, currencyCode: string, token: Change): SettingsState =>
  currencyCode in initialState ? state : { ...state, [currencyCode]: token }
