import Ionicons from '@expo/vector-icons/Ionicons'
import type { StackNavigationOptions } from '@react-navigation/stack'
import type { ComponentType, ReactNode } from 'react'

import { Actions } from './Actions'
import * as keys from './sceneKeys'
import type { SceneKey, SceneParams } from './sceneParams'
import type { SceneProps } from './withNavigation'
import { checkPasswordRecovery } from '../actions/account/checkPasswordRecovery'
import { checkEnabledExchanges } from '../actions/exchange/checkEnabledExchanges'
import { leaveQuote } from '../actions/exchange/leaveQuote'
import { handlePluginBack } from '../actions/partners/partnerPages'
import { requestPermission } from '../actions/permissions/requestPermission'
import { checkAndShowGetCryptoModal } from '../actions/send/checkAndShowGetCryptoModal'
import { showReEnableOtpModal } from '../actions/settings/showReEnableOtpModal'
import { CurrencySettingsTitle } from '../components/header/CurrencySettingsTitle'
import { back, empty, exit, help, logo, menu } from '../components/header/headerPieces'
import { TransactionDetailsTitle } from '../components/header/TransactionDetailsTitle'
import { Fontello } from '../components/themed/Fontello'
import { strings } from '../locales/strings'
import { WalletListScene } from '../scenes/wallets/WalletListScene'
import type { RootState } from '../state/rootReducer'
import type { Dispatch } from '../state/thunk'

type SceneAction<K extends SceneKey> = (dispatch: Dispatch, params: SceneParams[K]) => unknown

interface SceneOptions<K extends SceneKey> {
  title?: ReactNode | ((params: SceneParams[K]) => ReactNode)
  left?: ReactNode
  right?: ReactNode
  hasHeader?: false
  /** For whoever opens the scene without parameters. */
  defaultParams?: SceneParams[K]
  /** Runs each time the scene comes to the front. */
  onEnter?: SceneAction<K>
  /** Runs each time the scene stops being in front. */
  onExit?: SceneAction<K>
  /** In place of closing the scene, for every back button. Nobody can swipe past it. */
  onBack?: SceneAction<K>
  isTabBarHidden?: true
  /** The one wallet that the scene shows. Once it is archived elsewhere, the scene gives way to the wallet list. */
  getWalletId?: (state: RootState, params: SceneParams[K]) => string | undefined
  transition?: StackNavigationOptions
  /** Shows before the account's settings are there. */
  isGuarded?: false
  /** Opens in whichever stack is in front. */
  opensInFront?: true
}

/**
 * All that the tree knows of a scene. Its module loads when it is first opened:
 * `load: async () => (await import('../scenes/send/SendScene')).SendScene`
 */
export type SceneLine<K extends SceneKey> = SceneOptions<K> &
  ({ load: () => Promise<ComponentType<SceneProps<K>>> } | { component: ComponentType<SceneProps<K>> })

/** The scenes of one stack by their keys. The stack opens on the first one. */
export type Scenes = { [K in SceneKey]?: SceneLine<K> }

export interface Tab {
  key: SceneKey
  title: string
  renderIcon: (color: string, size: number) => ReactNode
  /** Where a press on the tab leads. */
  open: () => void
  scenes: Scenes
}

const pluginView: SceneLine<typeof keys.PLUGIN_VIEW> = {
  load: async () => (await import('../scenes/partners/GuiPluginViewScene')).GuiPluginViewScene,
  title: ({ plugin }) => plugin.displayName,
  left: back,
  right: exit,
  isTabBarHidden: true,
  onBack: handlePluginBack,
}
const pluginList = {
  load: async () => (await import('../scenes/partners/GuiPluginListScene')).GuiPluginListScene,
  left: help,
  right: menu,
}

const slowly = { animation: 'timing', config: { duration: 600 } } as const
const slowFade: StackNavigationOptions = { animation: 'fade', transitionSpec: { open: slowly, close: slowly } }

/** The stacks of the bottom tabs. A new scene is a line in its stack, a new tab a record in this list. */
export const tabs: Tab[] = [
  {
    key: keys.WALLET_LIST,
    title: strings.title_wallets,
    renderIcon: (color, size) => <Fontello aria-hidden color={color} name="wallet-1" size={size} />,
    open: () => Actions.jump(keys.WALLET_LIST_SCENE),
    scenes: {
      [keys.WALLET_LIST_SCENE]: { component: WalletListScene, title: logo, left: help, right: menu },
      [keys.CREATE_WALLET_SELECT_CRYPTO]: {
        load: async () => (await import('../scenes/createWallet/CreateWalletSelectCryptoScene')).CreateWalletSelectCryptoScene,
        left: back,
        right: empty,
      },
      [keys.CREATE_WALLET_CHOICE]: {
        load: async () => (await import('../scenes/createWallet/CreateWalletChoiceComponent')).CreateWalletChoiceComponent,
        title: strings.title_create_wallet,
        left: back,
        right: empty,
      },
      [keys.CREATE_WALLET_IMPORT]: {
        load: async () => (await import('../scenes/createWallet/CreateWalletImportScene')).CreateWalletImportScene,
        title: strings.create_wallet_import_title,
        left: back,
        right: empty,
      },
      [keys.CREATE_WALLET_SELECT_FIAT]: {
        load: async () => (await import('../scenes/createWallet/CreateWalletSelectFiatScene')).CreateWalletSelectFiatScene,
        left: back,
        right: empty,
      },
      [keys.CREATE_WALLET_NAME]: {
        load: async () => (await import('../scenes/createWallet/CreateWalletName')).CreateWalletName,
        left: back,
        right: empty,
      },
      [keys.CREATE_WALLET_REVIEW]: {
        load: async () => (await import('../scenes/createWallet/CreateWalletReviewScene')).CreateWalletReviewScene,
        left: back,
        right: empty,
      },
      [keys.CREATE_WALLET_ACCOUNT_SETUP]: {
        load: async () => (await import('../scenes/createWallet/CreateWalletAccountSetupScene')).CreateWalletAccountSetupScene,
        title: strings.create_wallet_create_account,
        left: back,
        right: help,
      },
      [keys.CREATE_WALLET_ACCOUNT_SELECT]: {
        load: async () => (await import('../scenes/createWallet/CreateWalletAccountSelectScene')).CreateWalletAccountSelectScene,
        title: strings.create_wallet_account_activate,
        left: back,
        right: help,
      },
      [keys.TRANSACTION_LIST]: {
        load: async () => (await import('../scenes/transactions/TransactionList')).TransactionList,
        left: back,
        right: menu,
        getWalletId: ({ ui }) => ui.wallets.selectedWalletId,
        onEnter: () => requestPermission('contacts'),
      },
      [keys.MANAGE_TOKENS]: {
        load: async () => (await import('../scenes/tokens/ManageTokensScene')).ManageTokensScene,
        left: back,
        right: empty,
        getWalletId: (_, { walletId }) => walletId,
        transition: slowFade,
      },
      [keys.ADD_TOKEN]: {
        load: async () => (await import('../scenes/tokens/AddTokenScene')).AddTokenScene,
        title: strings.title_add_token,
        left: back,
        right: empty,
        getWalletId: (_, { walletId }) => walletId,
        opensInFront: true, // a code may be scanned anywhere
      },
      [keys.EDIT_TOKEN]: {
        load: async () => (await import('../scenes/tokens/EditTokenScene')).EditTokenScene,
        title: strings.title_edit_token,
        left: back,
        right: empty,
        getWalletId: (_, { walletId }) => walletId,
      },
      [keys.STAKING_OVERVIEW]: {
        load: async () => (await import('../scenes/staking/StakingOverviewScene')).StakingOverviewScene,
        left: back,
        right: menu,
        getWalletId: (state, { walletId }) => walletId,
      },
      [keys.STAKING_CHANGE]: {
        load: async () => (await import('../scenes/staking/StakingChangeScene')).StakingChangeScene,
        left: back,
        right: menu,
        getWalletId: (state, { walletId }) => walletId,
      },
      [keys.TRANSACTIONS_EXPORT]: {
        load: async () => (await import('../scenes/transactions/TransactionsExportScene')).TransactionsExportScene,
        title: strings.title_export_transactions,
        left: back,
        right: empty,
        getWalletId: (state, { sourceWallet }) => sourceWallet.id,
      },
    },
  },
  {
    key: keys.PLUGIN_BUY,
    title: strings.title_buy,
    renderIcon: (color, size) => <Fontello aria-hidden color={color} name="buy" size={size} />,
    open: () => Actions.jump(keys.PLUGIN_BUY, { direction: 'buy' }),
    scenes: { [keys.PLUGIN_BUY]: { ...pluginList, defaultParams: { direction: 'buy' } }, [keys.PLUGIN_VIEW]: pluginView },
  },
  {
    key: keys.PLUGIN_SELL,
    title: strings.title_sell,
    renderIcon: (color, size) => <Fontello aria-hidden color={color} name="sell" size={size} />,
    open: () => Actions.jump(keys.PLUGIN_SELL, { direction: 'sell' }),
    scenes: { [keys.PLUGIN_SELL]: { ...pluginList, defaultParams: { direction: 'sell' } }, [keys.PLUGIN_VIEW]: pluginView },
  },
  {
    key: keys.EXCHANGE,
    title: strings.title_exchange,
    renderIcon: (color, size) => <Ionicons aria-hidden color={color} name="swap-horizontal" size={size} />,
    open: () => Actions.jump(keys.EXCHANGE),
    scenes: {
      [keys.EXCHANGE_SCENE]: {
        load: async () => (await import('../scenes/exchange/CryptoExchangeScene')).CryptoExchangeScene,
        left: help,
        right: menu,
        onEnter: (dispatch) => dispatch(checkEnabledExchanges()),
      },
      [keys.EXCHANGE_QUOTE_PROCESSING_SCENE]: {
        load: async () => (await import('../scenes/exchange/CryptoExchangeQuoteProcessingScreen')).CryptoExchangeQuoteProcessingScreen,
        left: empty,
        right: empty,
        isTabBarHidden: true,
      },
      [keys.EXCHANGE_QUOTE_SCENE]: {
        load: async () => (await import('../scenes/exchange/CryptoExchangeQuote')).CryptoExchangeQuote,
        left: back,
        onBack: (dispatch) => dispatch(leaveQuote()),
      },
      [keys.EXCHANGE_SUCCESS_SCENE]: {
        load: async () => (await import('../scenes/exchange/CryptoExchangeSuccessScene')).CryptoExchangeSuccessScene,
        left: empty,
        onBack: () => Actions.jump(keys.EXCHANGE_SCENE),
        onExit: (dispatch) => dispatch(checkPasswordRecovery()), // during an exchange it asks nothing
      },
    },
  },
]

const transactionDetails = {
  load: async () => (await import('../scenes/transactions/TransactionDetailsScene')).TransactionDetailsScene,
  title: ({ zelkTransaction }) => <TransactionDetailsTitle zelkTransaction={zelkTransaction} />,
  left: back,
  right: menu,
  opensInFront: true,
  getWalletId: ({ ui }, { zelkTransaction }) => zelkTransaction.wallet?.id ?? ui.wallets.selectedWalletId,
  onEnter: () => requestPermission('contacts'),
} satisfies SceneLine<typeof keys.TRANSACTION_DETAILS>

/** The stacks that cover the tabs while they are open, by their keys. */
export const stacksBesideTabs: { [K in SceneKey]?: Scenes } = {
  [keys.PLUGIN_VIEW]: { [keys.PLUGIN_VIEW]: pluginView },
  [keys.TRANSACTION_DETAILS]: {
    [keys.TRANSACTION_DETAILS]: transactionDetails,
  },
  [keys.ZELK_LOGIN]: {
    [keys.ZELK_LOGIN]: {
      load: async () => (await import('../scenes/links/ZelkLoginScene')).ZelkLoginScene,
      title: strings.title_zelk_login,
      left: back,
      right: help,
    },
  },
  [keys.REQUEST]: {
    [keys.REQUEST]: {
      load: async () => (await import('../scenes/request/Request')).Request,
      title: logo,
      left: back,
      right: menu,
      getWalletId: (state) => state.ui.wallets.selectedWalletId,
    },
    [keys.FIO_REQUEST_CONFIRMATION]: {
      load: async () => (await import('../scenes/fio/FioRequestConfirmationScene')).FioRequestConfirmationScene,
      title: strings.fio_confirm_request_header,
      left: back,
      right: menu,
    },
  },
  wcConnections: {
    wcConnections: { load: async () => (await import('../scenes/walletConnect/WcConnectionsScene')).WcConnectionsScene, left: back, right: menu },
    wcConnect: { load: async () => (await import('../scenes/walletConnect/WcConnectScene')).WcConnectScene, left: back, right: menu },
    wcDisconnect: { load: async () => (await import('../scenes/walletConnect/WcDisconnectScene')).WcDisconnectScene, left: back, right: menu },
  },
  [keys.SEND]: {
    [keys.SEND]: {
      load: async () => (await import('../scenes/send/SendScene')).SendScene,
      left: back,
      onEnter: (dispatch, params) => dispatch(checkAndShowGetCryptoModal(params?.selectedWalletId, params?.selectedCurrencyCode)),
      onExit: (dispatch) => dispatch({ type: 'DISABLE_SCAN' }),
    },
    [keys.CHANGE_MINING_FEE]: {
      load: async () => (await import('../scenes/send/ChangeMiningFeeScene')).ChangeMiningFeeScene,
      left: back,
      right: help,
    },
  },
  [keys.OTP_REPAIR_SCENE]: {
    [keys.OTP_REPAIR_SCENE]: { load: async () => (await import('../scenes/account/AlertScenes')).OtpRepairScene, hasHeader: false },
  },
  [keys.SECURITY_ALERTS_SCENE]: {
    [keys.SECURITY_ALERTS_SCENE]: { load: async () => (await import('../scenes/account/AlertScenes')).SecurityAlertsScene, hasHeader: false },
  },
  [keys.SETTINGS_OVERVIEW_TAB]: {
    [keys.SETTINGS_OVERVIEW]: {
      load: async () => (await import('../scenes/settings/SettingsScene')).SettingsScene,
      title: strings.title_settings,
      left: back,
      right: menu,
      onEnter: (dispatch) => dispatch(showReEnableOtpModal()),
    },
    [keys.CHANGE_PASSWORD]: {
      load: async () => (await import('../scenes/account/ChangeScenes')).ChangePasswordScene,
      title: strings.title_change_password,
      left: back,
      right: empty,
    },
    [keys.CHANGE_PIN]: {
      load: async () => (await import('../scenes/account/ChangeScenes')).ChangePinScene,
      title: strings.title_change_pin,
      left: back,
      right: empty,
    },
    [keys.OTP_SETUP]: {
      load: async () => (await import('../scenes/account/OtpSettingsScene')).OtpSettingsScene,
      title: strings.title_otp,
      left: back,
      right: empty,
    },
    [keys.RECOVER_PASSWORD]: {
      load: async () => (await import('../scenes/account/ChangeScenes')).ChangeRecoveryScene,
      title: strings.title_password_recovery,
      left: back,
      right: empty,
    },
    [keys.EXCHANGE_SETTINGS]: {
      load: async () => (await import('../scenes/exchange/SwapSettingsScene')).SwapSettingsScene,
      title: strings.settings_exchange_settings,
      left: back,
      right: empty,
    },
    [keys.SPENDING_LIMITS]: {
      load: async () => (await import('../scenes/settings/SpendingLimitsScene')).SpendingLimitsScene,
      title: strings.spending_limits,
      left: back,
      right: empty,
    },
    [keys.DEFAULT_FIAT_SETTING]: {
      load: async () => (await import('../scenes/settings/DefaultFiatSettingScene')).DefaultFiatSettingScene,
      title: strings.title_default_fiat,
      left: back,
      right: empty,
    },
    [keys.NOTIFICATION_SETTINGS]: {
      load: async () => (await import('../scenes/settings/NotificationScene')).NotificationScene,
      title: strings.settings_notifications,
      left: back,
      right: empty,
    },
    [keys.CURRENCY_NOTIFICATION_SETTINGS]: {
      load: async () => (await import('../scenes/settings/CurrencyNotificationScene')).CurrencyNotificationScene,
      title: ({ currencyInfo }) => <CurrencySettingsTitle currencyInfo={currencyInfo} />,
      left: back,
      right: empty,
    },
    [keys.CURRENCY_SETTINGS]: {
      load: async () => (await import('../scenes/settings/CurrencySettingsScene')).CurrencySettingsScene,
      title: ({ currencyInfo }) => <CurrencySettingsTitle currencyInfo={currencyInfo} />,
      left: back,
      right: empty,
    },
    [keys.PROMOTION_SETTINGS]: {
      load: async () => (await import('../scenes/settings/PromotionSettingsScene')).PromotionSettingsScene,
      title: strings.title_promotion_settings,
      left: back,
      right: empty,
    },
  },
  [keys.TERMS_OF_SERVICE]: {
    [keys.TERMS_OF_SERVICE]: {
      load: async () => (await import('../scenes/settings/TermsOfServiceComponent')).TermsOfServiceComponent,
      title: strings.title_terms_of_service,
      left: back,
      right: menu,
    },
  },
  [keys.FIO_ADDRESS_LIST]: {
    [keys.FIO_ADDRESS_LIST]: {
      load: async () => (await import('../scenes/fio/FioAddressListScene')).FioAddressListScene,
      left: back,
      right: menu,
    },
  },
  [keys.FIO_ADDRESS_REGISTER]: {
    [keys.FIO_ADDRESS_REGISTER]: {
      load: async () => (await import('../scenes/fio/FioAddressRegisterScene')).FioAddressRegisterScene,
      title: logo,
      left: back,
      right: menu,
    },
  },
  [keys.FIO_ADDRESS_REGISTER_SELECT_WALLET]: {
    [keys.FIO_ADDRESS_REGISTER_SELECT_WALLET]: {
      load: async () => (await import('../scenes/fio/FioAddressRegisterSelectWalletScene')).FioAddressRegisterSelectWalletScene,
      title: strings.title_fio_address_confirmation,
      left: back,
      right: empty,
      onBack: (dispatch, params) => (params.isFallback ? Actions.popTo(keys.FIO_ADDRESS_REGISTER) : Actions.pop()),
    },
  },
  [keys.FIO_DOMAIN_REGISTER]: {
    [keys.FIO_DOMAIN_REGISTER]: {
      load: async () => (await import('../scenes/fio/FioDomainRegisterScene')).FioDomainRegisterScene,
      title: logo,
      left: back,
      right: menu,
    },
    [keys.FIO_DOMAIN_REGISTER_SELECT_WALLET]: {
      load: async () => (await import('../scenes/fio/FioDomainRegisterSelectWalletScene')).FioDomainRegisterSelectWalletScene,
      title: strings.title_register_fio_domain,
      left: back,
      right: empty,
    },
    [keys.FIO_DOMAIN_CONFIRM]: {
      load: async () => (await import('../scenes/fio/FioNameConfirmScene')).FioNameConfirmScene,
      left: back,
      right: empty,
    },
  },
  [keys.FIO_NAME_CONFIRM]: {
    [keys.FIO_NAME_CONFIRM]: {
      load: async () => (await import('../scenes/fio/FioNameConfirmScene')).FioNameConfirmScene,
      left: back,
      right: empty,
    },
  },
  [keys.FIO_ADDRESS_DETAILS]: {
    [keys.FIO_ADDRESS_DETAILS]: {
      load: async () => (await import('../scenes/fio/FioAddressDetailsScene')).FioAddressDetailsScene,
      title: ({ fioAddressName }) => fioAddressName,
      left: back,
      right: menu,
    },
    [keys.FIO_CONNECT_TO_WALLETS_CONFIRM]: {
      load: async () => (await import('../scenes/fio/FioConnectWalletConfirmScene')).FioConnectWalletConfirmScene,
      title: strings.title_fio_connect_to_wallet,
      left: back,
      right: menu,
    },
  },
  [keys.FIO_ADDRESS_SETTINGS]: {
    [keys.FIO_ADDRESS_SETTINGS]: {
      load: async () => (await import('../scenes/fio/FioAddressSettingsScene')).FioAddressSettingsScene,
      title: strings.title_fio_address_settings,
      left: back,
      right: menu,
      isGuarded: false,
    },
  },
  [keys.FIO_DOMAIN_SETTINGS]: {
    [keys.FIO_DOMAIN_SETTINGS]: {
      load: async () => (await import('../scenes/fio/FioDomainSettingsScene')).FioDomainSettingsScene,
      title: strings.title_fio_domain_settings,
      left: back,
      right: menu,
      isGuarded: false,
    },
  },
  [keys.FIO_ADDRESS_REGISTER_SUCCESS]: {
    [keys.FIO_ADDRESS_REGISTER_SUCCESS]: {
      load: async () => (await import('../scenes/fio/FioAddressRegisteredScene')).FioAddressRegisteredScene,
      title: ({ fioName }) => fioName,
      left: empty,
      right: menu,
    },
  },
  [keys.FIO_REQUEST_LIST]: {
    [keys.FIO_REQUEST_LIST]: {
      load: async () => (await import('../scenes/fio/FioRequestListScene')).FioRequestListScene,
      left: back,
      right: menu,
    },
    [keys.FIO_REQUEST_APPROVED]: transactionDetails,
  },
  [keys.FIO_SENT_REQUEST_DETAILS]: {
    [keys.FIO_SENT_REQUEST_DETAILS]: {
      load: async () => (await import('../scenes/fio/FioSentRequestDetailsScene')).FioSentRequestDetailsScene,
      left: back,
      right: empty,
    },
  },
}
