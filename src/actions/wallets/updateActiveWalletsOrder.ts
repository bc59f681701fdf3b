import { showError } from '../../components/themed/showError'
import type { ThunkAction } from '../../state/thunk'

/** The new order comes back through the account's own list. */
export const updateActiveWalletsOrder =
  (activeWalletIds: string[]): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const states = Object.fromEntries(activeWalletIds.map((id, sortIndex) => [id, { sortIndex }]))
    await getState().core.account.changeWalletStates(states).catch(showError)
  }
