import { showError } from '../../components/themed/showError'
import type { ThunkAction } from '../../state/thunk'

/** Tells whether the account took the order, which comes back through its own list. */
export const updateActiveWalletsOrder =
  (activeWalletIds: string[]): ThunkAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const states = Object.fromEntries(activeWalletIds.map((id, sortIndex) => [id, { sortIndex }]))
    try {
      await getState().core.account.changeWalletStates(states)
      return true
    } catch (error) {
      showError(error)
      return false
    }
  }
