import type * as keys from './sceneKeys'
import type { ZelkCurrencyInfo, ZelkMetaToken } from '../../core-shim/types/currencyInfo'
import type { OtpError } from '../../core-shim/types/errors'
import type { FeeOption, ZelkSpendInfo, ZelkTransaction } from '../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import type { CreateWalletType } from '../helpers/createWalletTypes'
import type { GuiSwapInfo } from '../state/types/exchange'
import type { FioConnectWalletItem, FioDomain, FioRequest } from '../state/types/fio'
import type { GuiMakeSpendInfo } from '../state/types/GuiMakeSpendInfo'
import type { GuiPlugin, WcConnectionInfo } from '../state/types/plugins'
import type { TransactionListTx } from '../state/types/scenes'

export interface GuiFiatType {
  label: string
  value: string
}

interface NewWallet {
  selectedWalletType: CreateWalletType
  selectedFiat: GuiFiatType
  cleanedPrivateKey?: string
}

export interface SendSceneParams {
  selectedWalletId?: string
  selectedCurrencyCode?: string
  guiMakeSpendInfo?: GuiMakeSpendInfo
  isCameraOpen?: boolean
  lockTilesMap?: { wallet?: boolean; address?: boolean; amount?: boolean }
  hiddenTilesMap?: { address?: boolean; amount?: boolean; fioAddressSelect?: boolean }
  infoTiles?: Array<{ label: string; value: string }>
  allowedCurrencyCodes?: string[]
}

export interface ChangeMiningFeeParams {
  guiMakeSpendInfo: GuiMakeSpendInfo
  maxSpendSet: boolean
  wallet: ZelkCurrencyWallet
  onSubmit: (networkFeeOption: FeeOption, customNetworkFee: ZelkSpendInfo['customNetworkFee']) => void
}

export interface TransactionDetailsParams {
  /** With date and time as the transaction list writes them, when it comes from there. */
  zelkTransaction: ZelkTransaction & Partial<Pick<TransactionListTx, 'dateString' | 'time'>>
  thumbnailPath?: string
}

export interface PluginViewParams {
  plugin: GuiPlugin
  deepPath?: string
  deepQuery?: { [key: string]: string | null }
}

interface FioNameConfirmParams {
  fioName: string
  paymentWallet: ZelkCurrencyWallet
  fee: number
  ownerPublicKey: string
}

/** What each scene finds at `route.params`. With `undefined` among the types it can be opened without. */
export interface SceneParams {
  [keys.LOGIN]: undefined
  [keys.ZELK]: undefined
  [keys.ZELK_LOGIN]: undefined
  [keys.TRANSACTION_DETAILS]: TransactionDetailsParams

  [keys.WALLET_LIST]: undefined
  [keys.WALLET_LIST_SCENE]: undefined
  [keys.CREATE_WALLET_CHOICE]: Pick<NewWallet, 'selectedWalletType'>
  [keys.CREATE_WALLET_IMPORT]: Pick<NewWallet, 'selectedWalletType'>
  [keys.CREATE_WALLET_SELECT_CRYPTO]: undefined
  [keys.CREATE_WALLET_NAME]: NewWallet
  [keys.CREATE_WALLET_SELECT_FIAT]: Omit<NewWallet, 'selectedFiat'>
  [keys.CREATE_WALLET_REVIEW]: NewWallet & { walletName: string }
  [keys.CREATE_WALLET_ACCOUNT_SETUP]: Omit<NewWallet, 'cleanedPrivateKey'> & { accountHandle?: string; existingWalletId?: string; isReactivation?: boolean }
  [keys.CREATE_WALLET_ACCOUNT_SELECT]: Omit<NewWallet, 'cleanedPrivateKey'> & { accountName: string; existingWalletId: string }
  [keys.TRANSACTION_LIST]: undefined
  [keys.STAKING_OVERVIEW]: { walletId: string; currencyCode: string }
  [keys.STAKING_CHANGE]: { walletId: string; currencyCode: string; change: 'add' | 'remove' }
  [keys.MANAGE_TOKENS]: { walletId: string }
  [keys.MANAGE_TOKENS_NOT_USED]: { walletId: string }
  [keys.ADD_TOKEN]: { walletId: string; currencyName?: string; currencyCode?: string; contractAddress?: string; decimalPlaces?: string }
  [keys.EDIT_TOKEN]: { walletId: string; currencyCode: string; metaTokens: ZelkMetaToken[] }
  [keys.TRANSACTIONS_EXPORT]: { sourceWallet: ZelkCurrencyWallet; currencyCode: string }

  [keys.PLUGIN_BUY]: { direction: 'buy' | 'sell' } | undefined
  [keys.PLUGIN_SELL]: { direction: 'buy' | 'sell' } | undefined
  [keys.PLUGIN_VIEW]: PluginViewParams

  [keys.EXCHANGE]: undefined
  [keys.EXCHANGE_SCENE]: undefined
  [keys.EXCHANGE_QUOTE_PROCESSING_SCENE]: undefined
  [keys.EXCHANGE_QUOTE_SCENE]: { swapInfo: GuiSwapInfo; onApprove: () => void }
  [keys.EXCHANGE_SUCCESS_SCENE]: undefined

  [keys.REQUEST]: undefined
  [keys.FIO_REQUEST_CONFIRMATION]: { amounts: { exchangeAmount: string; nativeAmount: string } }
  [keys.SEND]: SendSceneParams | undefined
  [keys.CHANGE_MINING_FEE]: ChangeMiningFeeParams
  [keys.RECOVER_PASSWORD]: undefined
  [keys.OTP_REPAIR_SCENE]: { otpError: OtpError }
  [keys.SECURITY_ALERTS_SCENE]: undefined
  [keys.TERMS_OF_SERVICE]: undefined

  [keys.SETTINGS_OVERVIEW_TAB]: undefined
  [keys.SETTINGS_OVERVIEW]: undefined
  [keys.CHANGE_PASSWORD]: undefined
  [keys.CHANGE_PIN]: undefined
  [keys.OTP_SETUP]: undefined
  [keys.SPENDING_LIMITS]: undefined
  [keys.EXCHANGE_SETTINGS]: undefined
  [keys.CURRENCY_SETTINGS]: { currencyInfo: ZelkCurrencyInfo }
  [keys.PROMOTION_SETTINGS]: undefined
  [keys.DEFAULT_FIAT_SETTING]: undefined
  [keys.NOTIFICATION_SETTINGS]: undefined
  [keys.CURRENCY_NOTIFICATION_SETTINGS]: { currencyInfo: ZelkCurrencyInfo }

  [keys.FIO_ADDRESS_LIST]: undefined
  [keys.FIO_ADDRESS_REGISTER]: undefined
  [keys.FIO_ADDRESS_REGISTER_SELECT_WALLET]: { fioAddress: string; selectedWallet: ZelkCurrencyWallet; selectedDomain: FioDomain; isFallback?: boolean }
  [keys.FIO_DOMAIN_REGISTER]: undefined
  [keys.FIO_DOMAIN_REGISTER_SELECT_WALLET]: { fioDomain: string; selectedWallet: ZelkCurrencyWallet }
  [keys.FIO_DOMAIN_CONFIRM]: FioNameConfirmParams
  [keys.FIO_NAME_CONFIRM]: FioNameConfirmParams
  [keys.FIO_ADDRESS_DETAILS]: { fioAddressName: string; bundledTxs: number }
  [keys.FIO_CONNECT_TO_WALLETS_CONFIRM]: {
    fioWallet: ZelkCurrencyWallet
    fioAddressName: string
    walletsToConnect: FioConnectWalletItem[]
    walletsToDisconnect: FioConnectWalletItem[]
  }
  [keys.FIO_ADDRESS_SETTINGS]: {
    fioWallet: ZelkCurrencyWallet
    fioAddressName: string
    bundledTxs?: number
    showAddBundledTxs?: boolean
  }
  [keys.FIO_ADDRESS_REGISTER_SUCCESS]: { fioName: string; expiration?: string }
  [keys.FIO_DOMAIN_SETTINGS]: { fioWallet: ZelkCurrencyWallet; fioDomainName: string; expiration: string; isPublic: boolean; showRenew?: boolean }
  [keys.FIO_REQUEST_LIST]: undefined
  [keys.FIO_REQUEST_APPROVED]: TransactionDetailsParams
  [keys.FIO_SENT_REQUEST_DETAILS]: { selectedFioSentRequest: FioRequest }

  wcConnections: undefined
  wcDisconnect: { wcConnectionInfo: WcConnectionInfo }
  wcConnect: { uri: string }
}

export type SceneKey = keyof SceneParams
/** The parameters of a scene as a last argument, which only some scenes can do without. */
export type ParamsArgument<K extends SceneKey> = undefined extends SceneParams[K] ? [params?: SceneParams[K]] : [params: SceneParams[K]]
