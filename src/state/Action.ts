import type { AccountInitData } from './types/AccountInitData'
import type { DeepLink } from './types/DeepLink'
import type { ExchangeSideInfo, GuiSwapInfo } from './types/exchange'
import type { CcWalletMap, FioAddress, FioDomain } from './types/fio'
import type { GuiMakeSpendInfo } from './types/GuiMakeSpendInfo'
import type { PermissionsState } from './types/permissions'
import type { AccountReferral, DeviceReferral, Promotion, ReferralCache, TweakSource } from './types/referral'
import type { ActivationPaymentInfo, HandleActivationInfo, HandleAvailableStatus, TransactionListState } from './types/scenes'
import type { PasswordRecoveryRemindersShown, SettingsState, SortOption, SpendingLimits, SyncedAccountSettings } from './types/settings'
import type { GuiExchangeRates, MostRecentWallet } from './types/wallets'
import type { ZelkAccount } from '../../core-shim/types/account'
import type { ZelkContext } from '../../core-shim/types/context'
import type { ZelkDenomination } from '../../core-shim/types/currencyInfo'
import type { ZelkLobby } from '../../core-shim/types/loginRequests'
import type { ZelkFileStore } from '../../core-shim/types/stores'
import type { ZelkSpendInfo, ZelkTransaction } from '../../core-shim/types/transaction'
import type { ZelkReceiveAddress } from '../../core-shim/types/uri'
import type { CustomTokenInfo, ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import type { Contact } from '../../platform/addressBook.types'

type Plain<Type extends string> = { type: Type; data?: undefined }
type With<Type extends string, Data> = { type: Type; data: Data }

type SessionAction =
  | With<'CORE/CONTEXT/ADD_CONTEXT', { context: ZelkContext; fileStore: ZelkFileStore }>
  | With<'LOGIN', ZelkAccount>
  | With<'ACCOUNT_INIT_COMPLETE', AccountInitData>
  | With<'LOGOUT', { username?: string }>
  | Plain<'DUMMY_ACTION_PLEASE_IGNORE'> // stands in for a logout where everything starts anew
  | Plain<'OTP_ERROR_SHOWN'>
  | With<'NETWORK/NETWORK_STATUS', { isConnected: boolean }>
  | With<'PERMISSIONS/UPDATE', Partial<PermissionsState>>
  | With<'CONTACTS/LOAD_CONTACTS_SUCCESS', { contacts: Contact[] }>
  | With<'DEEP_LINK_RECEIVED', DeepLink>
  | Plain<'DEEP_LINK_HANDLED'>
  | Plain<'PASSWORD_USED'>
  | Plain<'PASSWORD_REMINDER_MODAL/CHECK_PASSWORD_SUCCESS'>
  | Plain<'PASSWORD_REMINDER_MODAL/REQUEST_CHANGE_PASSWORD'>
  | Plain<'PASSWORD_REMINDER/PASSWORD_REMINDER_POSTPONED'>

type LobbyAction =
  | With<'SAVE_ZELK_LOBBY', ZelkLobby>
  | With<'SET_LOBBY_ERROR', string>
  | Plain<'PROCESS_ZELK_LOGIN'>
  | Plain<'ZELK_LOBBY_ACCEPT_FAILED'>
  | Plain<'INVALIDATE_ZELK_LOBBY'>

type ReferralAction =
  | With<'DEVICE_REFERRAL_LOADED', DeviceReferral>
  | With<'ACCOUNT_REFERRAL_LOADED', { cache: ReferralCache; referral: AccountReferral }>
  | With<'ACCOUNT_TWEAKS_REFRESHED', ReferralCache>
  | With<'PROMOTION_ADDED', Promotion>
  | With<'PROMOTION_REMOVED', string>
  | With<'MESSAGE_TWEAK_HIDDEN', { messageId: string; source: TweakSource }>
  | With<'ACCOUNT_SWAP_IGNORED', boolean>

type SettingsAction =
  | Plain<'DEVELOPER_MODE_ON'>
  | Plain<'DEVELOPER_MODE_OFF'>
  | With<'SPENDING_LIMITS/NEW_SPENDING_LIMITS', { spendingLimits: SpendingLimits }>
  | With<'UI/SETTINGS/CHANGE_TOUCH_ID_SETTINGS', { isTouchEnabled: boolean }>
  | With<'UI/SETTINGS/SET_ACCOUNT_BALANCE_VISIBILITY', { isAccountBalanceVisible: boolean }>
  | With<'UI/SETTINGS/SET_AUTO_LOGOUT_TIME', { autoLogoutTimeInSeconds: number }>
  | With<'UI/SETTINGS/SET_DEFAULT_FIAT', { defaultFiat: string }>
  | With<'UI/SETTINGS/SET_DENOMINATION_KEY', { pluginId: string; currencyCode: string; denomination: ZelkDenomination }>
  | With<'UI/SETTINGS/SET_MOST_RECENT_WALLETS', { mostRecentWallets: MostRecentWallet[] }>
  | { type: 'UI/SETTINGS/SET_PREFERRED_SWAP_PLUGIN'; data?: string }
  | With<'UI/SETTINGS/SET_SETTINGS_LOCK', boolean>
  | With<'UI/SETTINGS/SET_WALLETS_SORT', { walletsSort: SortOption }>
  | With<'UI/SETTINGS/TOGGLE_PIN_LOGIN_ENABLED', { pinLoginEnabled: boolean }>
  | With<'UI/SETTINGS/UPDATE_SETTINGS', { settings: SettingsState }>
  | With<'UPDATE_SHOW_PASSWORD_RECOVERY_REMINDER_MODAL', keyof PasswordRecoveryRemindersShown>

type TokenAction =
  | Plain<'ADD_TOKEN_START'>
  | Plain<'ADD_NEW_CUSTOM_TOKEN_FAILURE'>
  | With<'ADD_NEW_CUSTOM_TOKEN_SUCCESS', { walletId: string; tokenObj: CustomTokenInfo; settings: SyncedAccountSettings; enabledTokens: string[] }>
  | Plain<'EDIT_CUSTOM_TOKEN_START'>
  | Plain<'EDIT_CUSTOM_TOKEN_FAILURE'>
  | With<'UPDATE_EXISTING_TOKEN_SUCCESS', { tokenObj: CustomTokenInfo }>
  | With<'OVERWRITE_THEN_DELETE_TOKEN_SUCCESS', { tokenObj: CustomTokenInfo; oldCurrencyCode: string; coreWalletsToUpdate: ZelkCurrencyWallet[] }>
  | With<
      'ADD_NEW_TOKEN_THEN_DELETE_OLD_SUCCESS',
      {
        walletId: string
        code: string
        coreWalletsToUpdate: ZelkCurrencyWallet[]
        enabledTokensOnWallet: string[]
        oldCurrencyCode: string
        setSettings: SyncedAccountSettings
        tokenObj: CustomTokenInfo
      }
    >
  | With<'DELETE_CUSTOM_TOKEN_SUCCESS', { currencyCode: string }>
  | Plain<'MANAGE_TOKENS_START'>
  | Plain<'MANAGE_TOKENS_SUCCESS'>

type WalletAction =
  | With<'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES', { exchangeRates: GuiExchangeRates }>
  | With<
      'CORE/WALLETS/UPDATE_WALLETS',
      {
        activeWalletIds: string[]
        archivedWalletIds: string[]
        currencyWallets: { [walletId: string]: ZelkCurrencyWallet }
        receiveAddresses: { [walletId: string]: ZelkReceiveAddress }
      }
    >
  | With<'UI/WALLETS/UPSERT_WALLETS', { wallets: ZelkCurrencyWallet[] }>
  | With<'UI/WALLETS/REFRESH_RECEIVE_ADDRESS', { walletId: string; receiveAddress: ZelkReceiveAddress }>
  | With<'UI/WALLETS/SELECT_WALLET', { walletId: string; currencyCode: string }>
  | With<'NEW_RECEIVE_ADDRESS', { receiveAddress: ZelkReceiveAddress }>
  | With<'UPDATE_WALLET_ENABLED_TOKENS', { walletId: string; tokens: string[] }>
  | With<'ENABLED_TOKENS_LOADED', { [walletId: string]: string[] }>
  | With<'INSERT_WALLET_IDS_FOR_PROGRESS', { activeWalletIds: string[] }>
  | With<'UPDATE_WALLET_LOADING_PROGRESS', { walletId: string; addressLoadingProgress: number }>
  | With<'RESET_WALLET_LOADING_PROGRESS', { walletId: string }>

type SceneAction =
  | With<'IS_CHECKING_HANDLE_AVAILABILITY', boolean>
  | With<'HANDLE_AVAILABLE_STATUS', HandleAvailableStatus>
  | With<'ACCOUNT_ACTIVATION_INFO', HandleActivationInfo>
  | With<'ACCOUNT_ACTIVATION_PAYMENT_INFO', ActivationPaymentInfo>
  | With<'WALLET_ACCOUNT_ACTIVATION_ESTIMATE_ERROR', string>
  | Plain<'ENABLE_SCAN'>
  | Plain<'DISABLE_SCAN'>
  | Plain<'TOGGLE_ENABLE_TORCH'>
  | With<'SET_TRANSACTION_SUBCATEGORIES', { subcategories: string[] }>
  | With<'UI/SCENES/TRANSACTION_LIST/UPDATE_TRANSACTIONS', TransactionListState>
  | Plain<'UI/SEND_CONFIRMATION/RESET'>
  | Plain<'UI/SEND_CONFIRMATION/NEW_QUESTION'>
  | With<'UI/SEND_CONFIRMATION/NEW_SPEND_INFO', { spendInfo: ZelkSpendInfo; authRequired: 'pin' | 'none'; guiMakeSpendInfo?: GuiMakeSpendInfo }>
  | With<'UI/SEND_CONFIRMATION/UPDATE_TRANSACTION', { error: Error | null; forceUpdateGui: boolean; transaction: ZelkTransaction | null }>
  | With<'UI/SEND_CONFIRMATION/UPDATE_SPEND_PENDING', { pending: boolean }>
  | With<'UI/SEND_CONFIRMATION/NEW_PIN', { pin: string }>
  | Plain<'UI/SEND_CONFIRMATION/UNANSWERED'>
  | Plain<'UI/SEND_CONFIRMATION/PIN_REQUIRED'>
  | With<'UI/SEND_CONFIRMATION/PIN_REFUSED', { lockedUntil: number }>
  | With<'UI/SEND_CONFIRMATION/SET_MAX_SPEND', boolean>

type ExchangeAction =
  | With<'SELECT_FROM_WALLET_CRYPTO_EXCHANGE', ExchangeSideInfo>
  | With<'SELECT_TO_WALLET_CRYPTO_EXCHANGE', ExchangeSideInfo>
  | With<'UPDATE_SWAP_QUOTE', GuiSwapInfo>
  | Plain<'RECEIVED_INSUFFICIENT_FUNDS_ERROR'>
  | With<'GENERIC_SHAPE_SHIFT_ERROR', string>
  | Plain<'START_SHIFT_TRANSACTION'>
  | Plain<'DONE_SHIFT_TRANSACTION'>
  | Plain<'START_CALC_MAX'>
  | Plain<'STOP_CALC_MAX'>
  | With<'SET_FROM_WALLET_MAX', string>
  | Plain<'SHIFT_COMPLETE'>

type FioAction =
  | With<'FIO/SET_FIO_ADDRESSES', { fioAddresses: FioAddress[] }>
  | Plain<'FIO/SET_FIO_ADDRESSES_PROGRESS'>
  | With<'FIO/SET_FIO_DOMAINS', { fioDomains: FioDomain[] }>
  | With<'FIO/UPDATE_CONNECTED_WALLETS_FOR_FIO_ADDRESS', { fioAddress: string; ccWalletMap: CcWalletMap }>
  | With<'FIO/CLOSE_REQUEST', { kind: 'PENDING' | 'SENT'; id: number }>
  | With<'FIO/SET_LAST_EXPIRED_CHECKS', { [domain: string]: Date }>
  | With<'FIO/CHECKING_EXPIRED', boolean>
  | { type: 'FIO/EXPIRED_REMINDER_SHOWN'; data?: boolean }
  | With<'FIO/WALLETS_CHECKED_FOR_EXPIRED', { [walletId: string]: true }>

export type Action = SessionAction | LobbyAction | ReferralAction | SettingsAction | TokenAction | WalletAction | SceneAction | ExchangeAction | FioAction
