import type { MostRecentWallet } from './wallets'
import type { ZelkCurrencyInfo, ZelkDenomination } from '../../../core-shim/types/currencyInfo'
import type { CustomTokenInfo } from '../../../core-shim/types/wallet'

export type SortOption = 'default' | 'name' | 'currencyCode' | 'currencyName' | 'highest' | 'lowest'

export interface DenominationSettings {
  [pluginId: string]: { [currencyCode: string]: ZelkDenomination }
}

/** By the balance in US dollars that asks for password recovery. */
export interface PasswordRecoveryRemindersShown {
  20: boolean
  200: boolean
  2000: boolean
  20000: boolean
  200000: boolean
}

export interface SyncedAccountSettings {
  autoLogoutTimeInSeconds: number
  defaultFiat: string
  defaultIsoFiat: string
  preferredSwapPluginId?: string
  countryCode: string
  customTokens: CustomTokenInfo[]
  mostRecentWallets: MostRecentWallet[]
  passwordRecoveryRemindersShown: PasswordRecoveryRemindersShown
  walletsSort: SortOption
  denominationSettings: DenominationSettings
}

export interface SpendingLimits {
  transaction: {
    isEnabled: boolean
    amount: number
    isoFiatCurrencyCode: string // the limit stays on this device, while the default fiat follows the account
  }
}

/** Files may leave out the limit's currency: it is the default fiat then. */
export interface StoredSpendingLimits {
  transaction: { isEnabled: boolean; amount: number; isoFiatCurrencyCode?: string }
}

/** Dates in milliseconds. */
export interface PasswordReminderState {
  lastLoginDate: number
  lastPasswordUseDate: number
  needsPasswordCheck: boolean
  nonPasswordDaysLimit: number
  nonPasswordLoginsCount: number
  nonPasswordLoginsLimit: number
  passwordUseCount: number
}

/** JSON has no infinite dates: they come back as null. */
export type StoredPasswordReminder = { [field in keyof PasswordReminderState]?: PasswordReminderState[field] | null }

export interface LocalAccountSettings {
  developerModeOn: boolean
  passwordReminder: StoredPasswordReminder
  isAccountBalanceVisible: boolean
  spendingLimits: StoredSpendingLimits
}

export interface SyncedSubcategories {
  categories: string[]
}

/** The account's settings as the scenes read them, with what only matters while the app runs. */
export interface SettingsState extends SyncedAccountSettings, Omit<LocalAccountSettings, 'spendingLimits'> {
  spendingLimits: SpendingLimits
  changesLocked: boolean
  isTouchEnabled: boolean
  isTouchSupported: boolean
  loginStatus: true | null
  pinLoginEnabled: boolean
  plugins: {
    allCurrencyInfos: ZelkCurrencyInfo[]
    supportedWalletTypes: string[]
    [pluginId: string]: ZelkCurrencyInfo | ZelkCurrencyInfo[] | string[]
  }
  [tokenCode: Uppercase<string>]: Partial<CustomTokenInfo> | undefined
}
