import { archiveWallet, deleteWallet } from './archiveWallet'
import { renameWallet } from './renameWallet'
import { showRawKeys, showSeed, showXPub } from './showKeys'
import { showResyncWalletModal } from './showResyncWalletModal'
import type { WalletMenuValue } from '../../helpers/walletListMenu'
import { Actions } from '../../navigation/Actions'
import { TRANSACTIONS_EXPORT } from '../../navigation/sceneKeys'
import type { ThunkAction } from '../../state/thunk'

export type WalletMenuAction = (walletId: string, currencyCode: string) => ThunkAction<unknown>

const openExport: WalletMenuAction = (walletId, currencyCode) => (dispatch, getState) =>
  Actions.push(TRANSACTIONS_EXPORT, { sourceWallet: getState().core.account.currencyWallets[walletId], currencyCode })

/** What each line of a wallet's menu does. Lines without an action aren't offered. */
export const walletMenuActions: { [value in WalletMenuValue]?: WalletMenuAction } = {
  delete: archiveWallet,
  exportWalletTransactions: openExport,
  getRawKeys: showRawKeys,
  getSeed: showSeed,
  rawDelete: deleteWallet,
  rename: renameWallet,
  resync: showResyncWalletModal,
  viewXPub: showXPub,
}
