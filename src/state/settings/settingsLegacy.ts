import { initialState } from './initialState'
import type { ZelkCurrencyConfig } from '../../../core-shim/types/currencyConfig'
import { getDenominationFromCurrencyInfo } from '../../helpers/denominations'
import type { Action } from '../Action'
import type { AccountInitData } from '../types/AccountInitData'
import type { DenominationSettings, LocalAccountSettings, SettingsState, SyncedAccountSettings } from '../types/settings'
import { update } from '../update'
import { tokenSettings } from './tokenSettings'

/** Every setting but the spending limits. */
export function settingsLegacy(state: SettingsState = initialState, action: Action): SettingsState {
  switch (action.type) {
    case 'LOGIN':
      return update(state, { denominationSettings: seedDenominations(state.denominationSettings, action.data.currencyConfig) })
    case 'ACCOUNT_INIT_COMPLETE':
      return { ...state, ...pickSettings(action.data), plugins: addPlugins(state.plugins, action.data.account.currencyConfig) }
    case 'DEVELOPER_MODE_ON':
      return update(state, { developerModeOn: true })
    case 'DEVELOPER_MODE_OFF':
      return update(state, { developerModeOn: false })
    case 'UI/SETTINGS/TOGGLE_PIN_LOGIN_ENABLED':
      return update(state, { pinLoginEnabled: action.data.pinLoginEnabled })
    case 'UI/SETTINGS/CHANGE_TOUCH_ID_SETTINGS':
      return update(state, { isTouchEnabled: action.data.isTouchEnabled })
    case 'UI/SETTINGS/SET_AUTO_LOGOUT_TIME':
      return update(state, { autoLogoutTimeInSeconds: action.data.autoLogoutTimeInSeconds })
    case 'UI/SETTINGS/SET_DEFAULT_FIAT':
      return update(state, { defaultFiat: action.data.defaultFiat, defaultIsoFiat: `iso:${action.data.defaultFiat}` })
    case 'UI/SETTINGS/SET_PREFERRED_SWAP_PLUGIN':
      return update(state, { preferredSwapPluginId: action.data })
    case 'UI/SETTINGS/SET_DENOMINATION_KEY': {
      const { pluginId, currencyCode, denomination } = action.data
      const denominations = { ...state.denominationSettings[pluginId], [currencyCode]: denomination }
      return update(state, { denominationSettings: { ...state.denominationSettings, [pluginId]: denominations } })
    }
    case 'UI/SETTINGS/SET_SETTINGS_LOCK':
      return update(state, { changesLocked: action.data })
    case 'UI/SETTINGS/SET_MOST_RECENT_WALLETS':
      return update(state, { mostRecentWallets: action.data.mostRecentWallets })
    case 'UI/SETTINGS/SET_ACCOUNT_BALANCE_VISIBILITY':
      return update(state, { isAccountBalanceVisible: action.data.isAccountBalanceVisible })
    case 'UI/SETTINGS/SET_WALLETS_SORT':
      return update(state, { walletsSort: action.data.walletsSort })
    case 'UI/SETTINGS/UPDATE_SETTINGS':
      return action.data.settings
    case 'UPDATE_SHOW_PASSWORD_RECOVERY_REMINDER_MODAL':
      return update(state, { passwordRecoveryRemindersShown: update(state.passwordRecoveryRemindersShown, { [action.data]: true }) })
    default:
      return tokenSettings(state, action)
  }
}

type CurrencyConfigs = { [pluginId: string]: ZelkCurrencyConfig }

/** Shows every currency and token in its exchange unit until the user has chosen another. */
function seedDenominations(settings: DenominationSettings, configs: CurrencyConfigs): DenominationSettings {
  const seeded = { ...settings }
  for (const [pluginId, { currencyInfo }] of Object.entries(configs)) {
    const denominations = { [currencyInfo.currencyCode]: getDenominationFromCurrencyInfo(currencyInfo, currencyInfo.currencyCode), ...settings[pluginId] }
    for (const { currencyCode } of currencyInfo.metaTokens) denominations[currencyCode] = getDenominationFromCurrencyInfo(currencyInfo, currencyCode)
    seeded[pluginId] = denominations
  }
  return seeded
}

// the other two have reducers of their own
type Stored = SyncedAccountSettings & Omit<LocalAccountSettings, 'passwordReminder' | 'spendingLimits'>
/** None may be missing below: a login would lose it. */
type StoredSettings = { [name in keyof Required<Stored>]: Stored[name] }

const pickSettings = (data: AccountInitData) =>
  ({
    loginStatus: true as const,
    isTouchEnabled: data.touchIdInfo?.isTouchEnabled ?? false,
    isTouchSupported: data.touchIdInfo?.isTouchSupported ?? false,
    autoLogoutTimeInSeconds: data.autoLogoutTimeInSeconds,
    defaultFiat: data.defaultFiat,
    defaultIsoFiat: data.defaultIsoFiat,
    preferredSwapPluginId: data.preferredSwapPluginId === '' ? undefined : data.preferredSwapPluginId,
    countryCode: data.countryCode,
    customTokens: data.customTokens,
    pinLoginEnabled: data.pinLoginEnabled,
    denominationSettings: data.denominationSettings,
    isAccountBalanceVisible: data.isAccountBalanceVisible,
    walletsSort: data.walletsSort,
    mostRecentWallets: data.mostRecentWallets,
    passwordRecoveryRemindersShown: data.passwordRecoveryRemindersShown,
    developerModeOn: data.developerModeOn,
  }) satisfies StoredSettings & Partial<SettingsState>

function addPlugins(plugins: SettingsState['plugins'], configs: CurrencyConfigs): SettingsState['plugins'] {
  const infos = Object.values(configs).map((config) => config.currencyInfo)
  return {
    ...plugins,
    ...Object.fromEntries(infos.map((info) => [info.pluginId, info])),
    allCurrencyInfos: [...plugins.allCurrencyInfos, ...infos],
    supportedWalletTypes: [...plugins.supportedWalletTypes, ...infos.map((info) => info.walletType)],
  }
}
