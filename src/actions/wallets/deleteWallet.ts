import { showError } from '../../components/themed/showError'
import type { ThunkAction } from '../../state/thunk'

/** "Archive" for the user: the account keeps the wallet's keys. */
export const deleteWallet =
  (walletId: string): ThunkAction<Promise<void>> =>
  (dispatch, getState) =>
    getState()
      .core.account.changeWalletStates({ [walletId]: { deleted: true } })
      .catch(showError)
