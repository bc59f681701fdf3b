import { archiveWallet, deleteWallet } from './archiveWallet'
import { renameWallet } from './renameWallet'
import { showRawKeys, showSeed, showXPub } from './showKeys'
import { showResyncWalletModal } from './showResyncWalletModal'
import type { WalletMenuValue } from '../../helpers/walletListMenu'
import { Actions } from '../../navigation/Actions'
import { MANAGE_TOKENS, TRANSACTIONS_EXPORT } from '../../navigation/sceneKeys'
import type { ThunkAction } from '../../state/thunk'

export type WalletMenuAction = (walletId: string, currencyCode: string) => ThunkAction<unknown>

const openExport: WalletMenuAction = (walletId, currencyCode) => (dispatch, getState) =>
  Actions.push(TRANSACTIONS_EXPORT, { sourceWallet: getState().core.account.currencyWallets[walletId], currencyCode })
const openTokens: WalletMenuAction = (walletId) => () => Actions.push(MANAGE_TOKENS, { walletId })

/** What each line of a wallet's menu does. Lines without an action aren't offered. */
export const walletMenuActions: { [value in WalletMenuValue]?: WalletMenuAction } = {
  delete: archiveWallet,
  exportWalletTransactions: openExport,
  getRawKeys: showRawKeys,
  getSeed: showSeed,
  manageTokens: openTokens,
  rawDelete: deleteWallet,
  rename: renameWallet,
  resync: showResyncWalletModal,
  viewXPub: showXPub,
}
