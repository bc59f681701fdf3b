import type { ThunkAction } from '../../state/thunk'

/** What is selected has to exist: its wallet may have been archived, here or in another tab. */
export const selectExistingWallet = (): ThunkAction<void> => (dispatch, getState) => {
  const { activeWalletIds, currencyWallets } = getState().core.account
  const { selectedWalletId } = getState().ui.wallets
  const [next] = Object.values(currencyWallets)
  if (next == null || selectedWalletId === '' || activeWalletIds.includes(selectedWalletId)) return
  dispatch({ type: 'UI/WALLETS/SELECT_WALLET', data: { walletId: next.id, currencyCode: next.currencyInfo.currencyCode } })
}
