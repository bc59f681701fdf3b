import type { Action } from '../Action'
import { initialState } from './initialState'
import { settingsLegacy } from './settingsLegacy'
import { spendingLimits } from './spendingLimits'
import type { SettingsState } from '../types/settings'

export function settings(state: SettingsState = initialState, action: Action): SettingsState {
  const next = settingsLegacy(state, action)
  const limits = spendingLimits(state.spendingLimits, action)
  return limits === state.spendingLimits ? next : { ...next, spendingLimits: limits }
}
