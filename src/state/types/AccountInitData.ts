import type { LocalAccountSettings, SyncedAccountSettings } from './settings'
import type { ZelkAccount } from '../../../core-shim/types/account'

/** Everything that the state learns at the end of a login. */
export interface AccountInitData extends SyncedAccountSettings, LocalAccountSettings {
  account: ZelkAccount
  touchIdInfo?: { isTouchEnabled: boolean; isTouchSupported: boolean }
  activeWalletIds: string[]
  archivedWalletIds: string[]
  walletId: string // '' for an account without wallets
  currencyCode: string
  pinLoginEnabled: boolean
}
