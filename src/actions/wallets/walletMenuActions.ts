import { archiveWallet, deleteWallet } from './archiveWallet'
import { renameWallet } from './renameWallet'
import { showRawKeys, showSeed, showXPub } from './showKeys'
import { showResyncWalletModal } from './showResyncWalletModal'
import type { WalletMenuValue } from '../../helpers/walletListMenu'
import type { ThunkAction } from '../../state/thunk'

export type WalletMenuAction = (walletId: string, currencyCode: string) => ThunkAction<unknown>

/** What each line of a wallet's menu does. Lines without an action aren't offered. */
export const walletMenuActions: { [value in WalletMenuValue]?: WalletMenuAction } = {
  delete: archiveWallet,
  getRawKeys: showRawKeys,
  getSeed: showSeed,
  rawDelete: deleteWallet,
  rename: renameWallet,
  resync: showResyncWalletModal,
  viewXPub: showXPub,
}
