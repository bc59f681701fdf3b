import { Actions } from '../../navigation/Actions'
import { CREATE_WALLET_SELECT_CRYPTO, REQUEST, SEND, TRANSACTION_LIST } from '../../navigation/sceneKeys'

type OpenScene = (walletId: string, currencyCode: string) => void

/** The scenes that the wallet list leads to. A swipe or button is offered when its scene has a line here. */
export const walletScenes: {
  transactions?: OpenScene
  request?: OpenScene
  send?: OpenScene
  createWallet?: () => void
  manageTokens?: (walletId: string) => void
} = {
  createWallet: () => Actions.push(CREATE_WALLET_SELECT_CRYPTO),
  request: () => Actions.push(REQUEST),
  send: (selectedWalletId, selectedCurrencyCode) => Actions.push(SEND, { selectedWalletId, selectedCurrencyCode, isCameraOpen: true }),
  transactions: () => Actions.push(TRANSACTION_LIST),
}
