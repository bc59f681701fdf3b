import { confirmWalletAction } from './confirmWalletAction'
import { refreshWallet } from './refreshWallet'
import { askAboutWallet } from '../../helpers/wallets'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

/** Opens a second wallet with the same keys, for the coins that a fork left on another chain. */
export const showSplitWalletModal =
  (walletId: string, walletType: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account } = getState().core
    const wallet = account.currencyWallets[walletId]
    const isBitcoinCash = wallet.currencyInfo.currencyCode === 'BCH'
    const question = isBitcoinCash ? strings.fragment_wallets_split_wallet_bch_to_bsv : strings.fragment_wallets_split_wallet_first_confirm_message_mobile
    const isConfirmed = await confirmWalletAction(strings.fragment_wallets_split_wallet, strings.string_split, askAboutWallet(question, wallet))
    if (!isConfirmed) return
    await account.splitWalletInfo(walletId, walletType)
    dispatch(refreshWallet(walletId))
  }
