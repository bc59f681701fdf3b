import { readAnswer, utilWaterfall } from './utilWaterfall'
import { loadModule } from '../../../ui-kit/loadModule'
import { servers } from '../../helpers/servers'
import type { ThunkAction } from '../../state/thunk'
import { logEvent } from '../analytics/logEvent'

const fileName = 'utilityServer.json'

/** Why the app was installed. Only a fresh install asks the server. */
export const loadDeviceReferral = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { context, fileStore } = getState().core
  const { asDeviceReferral } = await loadModule(() => import('../../state/settingsFiles/asReferral')) // the first screen does without
  try {
    dispatch({ type: 'DEVICE_REFERRAL_LOADED', data: asDeviceReferral.parse(JSON.parse(await fileStore.getText(fileName))) })
    return
  } catch {
    if (context.localUsers.length > 0 || servers.utility === '') return
  }

  console.log('Fetching app install reason')
  try {
    const referral = asDeviceReferral.parse(await readAnswer(await utilWaterfall('ref')))
    dispatch({ type: 'DEVICE_REFERRAL_LOADED', data: referral })
    await fileStore.setText(fileName, JSON.stringify(referral))
  } catch (error) {
    console.log('Failed to load install reason', error)
    void logEvent('LoadDeviceReferralFail')
  }
}
