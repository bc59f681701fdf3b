import { showError } from '../../components/themed/showError'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

/** "Archive" for the user: the account keeps the wallet's keys. */
export const deleteWallet =
  (walletId: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    try {
      await account.changeWalletStates({ [walletId]: { deleted: true } })
    } catch (error) {
      showError(error)
      return
    }
    // what is selected has to exist
    const [next] = Object.values(account.currencyWallets)
    if (next == null || !isHere() || getState().ui.wallets.selectedWalletId !== walletId) return
    dispatch({ type: 'UI/WALLETS/SELECT_WALLET', data: { walletId: next.id, currencyCode: next.currencyInfo.currencyCode } })
  }
