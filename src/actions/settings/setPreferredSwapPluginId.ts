import { showError } from '../../components/themed/showError'
import { holdAccount } from '../../state/holdAccount'
import { setPreferredSwapPluginId as writePreference } from '../../state/settings/syncedSettings'
import type { ThunkAction } from '../../state/thunk'

/** The swap provider that the user wants to have asked first; without an id the best price decides. */
export const setPreferredSwapPluginId =
  (pluginId?: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    try {
      await writePreference(account, pluginId)
      if (isHere()) dispatch({ type: 'UI/SETTINGS/SET_PREFERRED_SWAP_PLUGIN', data: pluginId })
    } catch (error) {
      showError(error)
    }
  }
