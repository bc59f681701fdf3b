import type { ZelkCurrencyConfig } from './currencyConfig'
import type { ZelkLobby, ZelkPendingVoucher } from './loginRequests'
import type { ZelkRateCache } from './rateCache'
import type { Json, Watch } from './root'
import type { ZelkDataStore, ZelkFileStore } from './stores'
import type { ZelkSwapConfig, ZelkSwapPreferences, ZelkSwapQuote, ZelkSwapRequest } from './swap'
import type { ZelkCurrencyWallet } from './wallet'

export interface ZelkAccount {
  readonly id: string
  readonly username: string
  readonly rootLoginId: string // user id for the push and log servers
  readonly loginKey: string // over 10 characters; stays valid after a new password or PIN
  readonly keys: { syncKey: string } // base64
  readonly loggedIn: boolean
  readonly newAccount: boolean // this login created the account
  readonly passwordLogin: boolean // this login used the password
  readonly recoveryLogin: boolean // this login used recovery answers
  readonly recoveryKey?: string // present while recovery is set up
  readonly otpKey?: string // present while two-factor is on
  readonly otpResetDate?: Date // present while a reset is pending
  readonly pendingVouchers: ZelkPendingVoucher[]

  readonly activeWalletIds: string[] // by sortIndex; may name wallets still loading
  readonly archivedWalletIds: string[] // archived but not deleted
  readonly allKeys: ZelkWalletInfo[] // every wallet, archived and deleted ones included
  readonly currencyWallets: { [walletId: string]: ZelkCurrencyWallet } // loaded active wallets, in their order
  readonly currencyConfig: { [pluginId: string]: ZelkCurrencyConfig } // in the order of the options' `plugins`
  readonly swapConfig: { [pluginId: string]: ZelkSwapConfig }
  readonly rateCache: ZelkRateCache
  readonly fileStore: ZelkFileStore
  readonly localFileStore: ZelkFileStore
  readonly dataStore: ZelkDataStore

  watch: Watch<
    ZelkAccount,
    'loggedIn' | 'allKeys' | 'activeWalletIds' | 'archivedWalletIds' | 'currencyWallets' | 'recoveryKey' | 'otpKey' | 'otpResetDate' | 'pendingVouchers'
  >
  logout(): Promise<void>

  checkPassword(password: string): Promise<boolean> // '' is simply wrong
  checkPin(pin: string): Promise<boolean> // a wrong one counts as it does at the login: during a lock-out this rejects with a PasswordError
  changePassword(password: string): Promise<void>
  changePin(change: { pin?: string; enableLogin?: boolean }): Promise<void> // either field alone
  changeRecovery(questions: string[], answers: string[]): Promise<string> // the recovery key
  deleteRecovery(): Promise<void>
  enableOtp(): Promise<void>
  disableOtp(): Promise<void> // also grants a pending reset
  cancelOtpReset(): Promise<void>
  repairOtp(otpKey: string): Promise<void>
  approveVoucher(voucherId: string): Promise<void>
  rejectVoucher(voucherId: string): Promise<void>
  fetchLobby(lobbyId: string): Promise<ZelkLobby>

  createCurrencyWallet(
    walletType: string,
    options: {
      name: string
      fiatCurrencyCode: string
      keyOptions?: { format?: 'bip44' | 'bip49' }
      importText?: string // private key or seed
    },
  ): Promise<ZelkCurrencyWallet>
  changeWalletStates(states: { [walletId: string]: { archived?: boolean; deleted?: boolean; sortIndex?: number } }): Promise<void>
  listSplittableWalletTypes(walletId: string): Promise<string[]>
  splitWalletInfo(walletId: string, walletType: string): Promise<string> // new wallet's id
  fetchSwapQuote(request: ZelkSwapRequest, preferences?: ZelkSwapPreferences): Promise<ZelkSwapQuote>
}

export interface ZelkWalletInfo {
  id: string // not digits alone, which would break key order
  type: string
  keys: Json // shown to the user as "raw keys"
  archived: boolean
  deleted: boolean
  sortIndex: number
}
