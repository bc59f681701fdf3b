import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkDenomination } from '../../../core-shim/types/currencyInfo'
import { showError } from '../../components/themed/showError'
import type { Action } from '../../state/Action'
import { holdAccount } from '../../state/holdAccount'
import * as localSettings from '../../state/settings/localSettings'
import * as syncedSettings from '../../state/settings/syncedSettings'
import type { ThunkAction } from '../../state/thunk'

/** Writes the file, then tells the state. Never rejects: a failure is shown to the user. */
const save =
  (write: (account: ZelkAccount) => Promise<unknown>, action: Action): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    try {
      await write(account)
      if (isHere()) dispatch(action)
    } catch (error) {
      showError(error)
    }
  }

/** 0 for never. */
export const setAutoLogoutTimeInSecondsRequest = (autoLogoutTimeInSeconds: number) =>
  save((account) => syncedSettings.setAutoLogoutTimeInSecondsRequest(account, autoLogoutTimeInSeconds), {
    type: 'UI/SETTINGS/SET_AUTO_LOGOUT_TIME',
    data: { autoLogoutTimeInSeconds },
  })

export const setDenominationKeyRequest = (pluginId: string, currencyCode: string, denomination: ZelkDenomination) =>
  save((account) => syncedSettings.setDenominationKeyRequest(account, pluginId, currencyCode, denomination), {
    type: 'UI/SETTINGS/SET_DENOMINATION_KEY',
    data: { pluginId, currencyCode, denomination },
  })

/** The swap provider that the user wants to have asked first; without an id the best price decides. */
export const setPreferredSwapPluginId = (pluginId?: string) =>
  save((account) => syncedSettings.setPreferredSwapPluginId(account, pluginId), { type: 'UI/SETTINGS/SET_PREFERRED_SWAP_PLUGIN', data: pluginId })

export const setDeveloperModeOn = (developerModeOn: boolean) =>
  save((account) => localSettings.setDeveloperModeOn(account, developerModeOn), { type: developerModeOn ? 'DEVELOPER_MODE_ON' : 'DEVELOPER_MODE_OFF' })
