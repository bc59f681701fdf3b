import { confirmWalletAction } from './confirmWalletAction'
import { updateWalletLoadingProgress } from './updateWalletLoadingProgress'
import { askAboutWallet } from '../../helpers/wallets'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

/** Lets a wallet read its chain again from the start. */
export const showResyncWalletModal =
  (walletId: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const wallet = account.currencyWallets[walletId]
    const question = askAboutWallet(strings.fragment_wallets_resync_wallet_first_confirm_message_mobile, wallet)
    if (!(await confirmWalletAction(strings.fragment_wallets_resync_wallet, strings.string_resync, question))) return

    dispatch({ type: 'RESET_WALLET_LOADING_PROGRESS', data: { walletId } })
    // a quick one would be over before anybody sees its ring
    await new Promise((resolve) => setTimeout(resolve, 1000))
    if (!isHere()) return
    try {
      await wallet.resyncBlockchain()
    } finally {
      // a core may be done, or give up, before anyone hears of its progress
      if (isHere()) dispatch(updateWalletLoadingProgress(walletId, wallet.syncRatio))
    }
  }
