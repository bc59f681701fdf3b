import type { Json, Watch } from './root'
import type { ZelkTransaction } from './transaction'
import type { ZelkCurrencyWallet } from './wallet'

export interface ZelkSwapInfo {
  pluginId: string
  displayName: string
  supportEmail?: string
}

export interface ZelkSwapConfig {
  // changelly, changenow, exolix, foxExchange, godex, sideshift, switchain, transfer
  readonly swapInfo: ZelkSwapInfo
  readonly enabled: boolean
  readonly userSettings?: Json // the app stores agreedToTerms here
  watch: Watch<ZelkSwapConfig, 'enabled' | 'userSettings'>
  changeEnabled(enabled: boolean): Promise<void>
  changeUserSettings(settings: Json): Promise<void> // replaces the whole record
}

export interface ZelkSwapRequest {
  fromWallet: ZelkCurrencyWallet
  toWallet: ZelkCurrencyWallet
  fromCurrencyCode: string
  toCurrencyCode: string
  nativeAmount: string
  quoteFor: 'from' | 'to' // the side that nativeAmount belongs to
}
export interface ZelkSwapPreferences {
  preferPluginId?: string // '' counts as none
  disabled?: { [pluginId: string]: true }
  promoCodes?: { [pluginId: string]: string }
}
export interface ZelkSwapQuote {
  readonly pluginId: string
  readonly fromNativeAmount: string
  readonly toNativeAmount: string
  readonly networkFee: { nativeAmount: string } // in the source wallet's own currency
  readonly expirationDate?: Date
  readonly isEstimate: boolean
  approve(): Promise<{ transaction: ZelkTransaction; orderId?: string }> // signs, broadcasts, sets swapData; the app saves
  close(): Promise<void>
}
