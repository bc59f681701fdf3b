import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

/** Only the selected wallet shows its address. */
export const refreshReceiveAddressRequest =
  (walletId: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const wallet = account.currencyWallets[walletId]
    if (wallet == null || walletId !== getState().ui.wallets.selectedWalletId) return
    try {
      const receiveAddress = await wallet.getReceiveAddress()
      if (isHere()) dispatch({ type: 'UI/WALLETS/REFRESH_RECEIVE_ADDRESS', data: { walletId, receiveAddress } })
    } catch (error) {
      console.log(`${walletId} - no receive address:`, String(error))
    }
  }
