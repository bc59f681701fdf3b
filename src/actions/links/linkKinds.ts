import { sprintf } from 'sprintf-js'

import { doRequestAddress } from './doRequestAddress'
import { loginWithZelk } from './lobbyLogin'
import { lookUpPayment } from './lookUpPayment'
import { openPaymentText } from './openPaymentText'
import { redeemVoucher } from './redeemVoucher'
import { findWcWallets } from '../../components/walletConnect/wcWallets'
import { guiPlugins } from '../../helpers/partners/guiPlugins'
import { cutToLine } from '../../helpers/text'
import { strings } from '../../locales/strings'
import { Actions, findScene } from '../../navigation/Actions'
import { EXCHANGE_SCENE, PLUGIN_VIEW, ZELK_LOGIN } from '../../navigation/sceneKeys'
import type { RootState } from '../../state/rootReducer'
import { getSelectedWallet } from '../../state/selectors/wallets'
import type { ThunkAction } from '../../state/thunk'
import type { DeepLink } from '../../state/types/DeepLink'
import { logoutRequest } from '../account/logoutRequest'
import { activatePromotion } from '../referral/activatePromotion'
import { launchBitPay } from '../send/launchBitPay'
import { selectWallet } from '../wallets/selectWallet'

type LinkOf<Type extends DeepLink['type']> = Extract<DeepLink, { type: Type }>

export interface LinkKind<Link extends DeepLink> {
  /** Whether the app can act on it yet, once somebody is logged in. Whatever it waits for is watched by `DeepLinkingManager`. */
  isReady?: (state: RootState, link: Link) => boolean
  /** Opens even while a payment is being sent: `openPayment` waits for its end, behind a modal. All other links are kept until then. */
  isPayment?: boolean
  open: (link: Link) => ThunkAction<unknown>
}

/** Payment links of these schemes choose a wallet of their own. */
const coins = new Map([
  ['bitcoin', { code: 'BTC', name: 'Bitcoin' }],
  ['bitcoincash', { code: 'BCH', name: 'Bitcoin Cash' }],
  ['ethereum', { code: 'ETH', name: 'Ethereum' }],
  ['litecoin', { code: 'LTC', name: 'Litecoin' }],
  ['dash', { code: 'DASH', name: 'Dash' }],
  ['rsk', { code: 'RBTC', name: 'RSK' }],
])

const isWalletSelected = (state: RootState) => getSelectedWallet(state) != null
const findWallet = ({ ui }: RootState, code: string) => Object.values(ui.wallets.byId).find(({ currencyCode }) => currencyCode === code)
const areWalletsComplete = ({ core, ui }: RootState) => Object.keys(ui.wallets.byId).length === core.account.activeWalletIds.length

const openLobby =
  (lobbyId?: string): ThunkAction<void> =>
  (dispatch) => {
    void dispatch(loginWithZelk(lobbyId))
    findScene(ZELK_LOGIN)?.close() // it would show the same asker
    Actions.push(ZELK_LOGIN)
  }

/** The login scene takes the link up. */
const recoverAccount =
  (link: LinkOf<'passwordRecovery'>): ThunkAction<void> =>
  (dispatch) => {
    dispatch(logoutRequest())
    dispatch({ type: 'DEEP_LINK_RECEIVED', data: link })
  }

const openPaymentLink =
  ({ protocol, uri }: LinkOf<'other'>): ThunkAction<unknown> =>
  (dispatch, getState) => {
    const coin = coins.get(protocol)
    if (coin != null) {
      const wallet = findWallet(getState(), coin.code)
      if (wallet == null) throw new Error(sprintf(strings.alert_deep_link_no_wallet, coin.name, coin.name))
      dispatch(selectWallet(wallet.id, coin.code))
    }
    return dispatch(openPaymentText(uri))
  }

function openPlugin({ path, pluginId, query }: LinkOf<'plugin'>): void {
  const plugin = Object.hasOwn(guiPlugins, pluginId) && pluginId !== 'custom' ? guiPlugins[pluginId] : undefined
  if (!plugin?.baseUri) throw new Error(`No plugin named ${cutToLine(pluginId)} exists`)
  Actions.push(PLUGIN_VIEW, { plugin, deepPath: path, deepQuery: query })
}

/** What each kind of link does. */
export const linkKinds: { [Type in DeepLink['type']]?: LinkKind<LinkOf<Type>> } = {
  zelkLogin: { open: ({ lobbyId }) => openLobby(lobbyId) },
  plugin: { open: (link) => () => openPlugin(link) },
  passwordRecovery: { open: recoverAccount },
  promotion: {
    isReady: (state) => state.account.accountReferralLoaded,
    open: ({ installerId = '' }) => activatePromotion(installerId),
  },
  swap: { isReady: isWalletSelected, open: () => () => Actions.push(EXCHANGE_SCENE) },
  walletConnect: {
    // the first question is which of these wallets to connect
    isReady: (state) => isWalletSelected(state) && (findWcWallets(state.core.account.currencyWallets).length > 0 || areWalletsComplete(state)),
    open:
      ({ isSigning, uri }) =>
      () => {
        if (Actions.currentScene !== 'wcConnections') Actions.push('wcConnections')
        if (!isSigning) Actions.push('wcConnect', { uri })
      },
  },
  azteco: { isReady: isWalletSelected, open: ({ uri }) => redeemVoucher(uri) },
  returnAddress: { isReady: isWalletSelected, open: doRequestAddress },
  bitPay: {
    isPayment: true,
    open:
      ({ uri }) =>
      (dispatch, getState) =>
        dispatch(launchBitPay(uri, { currencyWallets: getState().core.account.currencyWallets, lookUp: lookUpPayment(getState) })),
  },
  other: {
    isReady(state, { protocol }) {
      const coin = coins.get(protocol)
      return isWalletSelected(state) && (coin == null || findWallet(state, coin.code) != null || areWalletsComplete(state))
    },
    isPayment: true,
    open: openPaymentLink,
  },
}
