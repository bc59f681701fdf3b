import { LOCAL_ACCOUNT_DEFAULTS } from './localSettings'
import { noSpendingLimits } from './spendingLimits'
import { SYNCED_ACCOUNT_DEFAULTS } from './syncedAccountDefaults'
import type { SettingsState } from '../types/settings'

export const initialState: SettingsState = {
  ...SYNCED_ACCOUNT_DEFAULTS,
  ...LOCAL_ACCOUNT_DEFAULTS,
  spendingLimits: noSpendingLimits,
  changesLocked: true,
  plugins: { allCurrencyInfos: [], supportedWalletTypes: [] },
  pinLoginEnabled: false,
  loginStatus: null,
  isTouchSupported: false,
  isTouchEnabled: false,
}
