import { readAnswer, utilWaterfall } from './utilWaterfall'
import type { ZelkFileStore } from '../../../core-shim/types/stores'
import { loadModule } from '../../../ui-kit/loadModule'
import { servers } from '../../helpers/servers'
import { makeSettingsFile } from '../../state/settings/makeSettingsFile'
import type { ThunkAction } from '../../state/thunk'
import type { DeviceReferral } from '../../state/types/referral'
import { logEvent } from '../analytics/logEvent'

/** Its validator loads only where there is something to read: the first screen does without. */
const parse = async (json: unknown) => (await loadModule(() => import('../../state/settings/asReferral'))).asDeviceReferral.parse(json)
const file = makeSettingsFile<DeviceReferral, ZelkFileStore>({ fileName: 'utilityServer.json', getStore: (store) => store, parse })

/** Why the app was installed. Only a fresh install asks the server. */
export const loadDeviceReferral = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { context, fileStore } = getState().core
  const known = await file.find(fileStore)
  if (known != null) {
    dispatch({ type: 'DEVICE_REFERRAL_LOADED', data: known })
    return
  }
  if (context.localUsers.length > 0 || servers.utility === '') return

  console.log('Fetching app install reason')
  try {
    const referral = await parse(await readAnswer(await utilWaterfall('ref')))
    dispatch({ type: 'DEVICE_REFERRAL_LOADED', data: referral })
    await file.set(fileStore, referral)
  } catch (error) {
    console.log('Failed to load install reason', String(error))
    void logEvent('LoadDeviceReferralFail')
  }
}
