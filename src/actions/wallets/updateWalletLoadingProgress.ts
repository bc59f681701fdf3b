import type { ThunkAction } from '../../state/thunk'

/** Progress reaches the screen in steps, and its end always. */
export const updateWalletLoadingProgress =
  (walletId: string, progress: number): ThunkAction<void> =>
  (dispatch, getState) => {
    const stored = getState().ui.wallets.walletLoadingProgress[walletId]
    if (progress !== 1 && stored != null && progress - stored < 0.1) return
    dispatch({ type: 'UPDATE_WALLET_LOADING_PROGRESS', data: { walletId, addressLoadingProgress: progress } })
  }
