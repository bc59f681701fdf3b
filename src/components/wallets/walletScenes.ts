import { Actions } from '../../navigation/Actions'
import { CREATE_WALLET_SELECT_CRYPTO, MANAGE_TOKENS, REQUEST, SEND, TRANSACTION_LIST } from '../../navigation/sceneKeys'

/** The scenes that the wallet list leads to. */
export const walletScenes = {
  createWallet: () => Actions.push(CREATE_WALLET_SELECT_CRYPTO),
  manageTokens: (walletId: string) => Actions.push(MANAGE_TOKENS, { walletId }),
  request: () => Actions.push(REQUEST),
  send: (selectedWalletId: string, selectedCurrencyCode: string) => Actions.push(SEND, { selectedWalletId, selectedCurrencyCode, isCameraOpen: true }),
  transactions: () => Actions.push(TRANSACTION_LIST),
}
