import { showError } from '../../components/themed/showError'
import { setWalletsSort } from '../../state/settings/syncedSettings'
import type { ThunkAction } from '../../state/thunk'
import type { SortOption } from '../../state/types/settings'

export const updateWalletsSort =
  (walletsSort: SortOption): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account } = getState().core
    dispatch({ type: 'UI/SETTINGS/SET_WALLETS_SORT', data: { walletsSort } })
    await setWalletsSort(account, walletsSort).catch(showError)
  }
