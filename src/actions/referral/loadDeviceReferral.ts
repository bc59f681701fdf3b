import { readAnswer, utilWaterfall } from './utilWaterfall'
import { loadModule } from '../../../ui-kit/loadModule'
import { servers } from '../../helpers/servers'
import type { ThunkAction } from '../../state/thunk'
import { logEvent } from '../analytics/logEvent'

const fileName = 'utilityServer.json'

/** Its validator loads only where there is something to read: the first screen does without. */
const parse = async (json: unknown) => (await loadModule(() => import('../../state/settingsFiles/asReferral'))).asDeviceReferral.parse(json)

/** Why the app was installed. Only a fresh install asks the server. */
export const loadDeviceReferral = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { context, fileStore } = getState().core
  try {
    dispatch({ type: 'DEVICE_REFERRAL_LOADED', data: await parse(JSON.parse(await fileStore.getText(fileName))) })
    return
  } catch {
    if (context.localUsers.length > 0 || servers.utility === '') return
  }

  console.log('Fetching app install reason')
  try {
    const referral = await parse(await readAnswer(await utilWaterfall('ref')))
    dispatch({ type: 'DEVICE_REFERRAL_LOADED', data: referral })
    await fileStore.setText(fileName, JSON.stringify(referral))
  } catch (error) {
    console.log('Failed to load install reason', String(error))
    void logEvent('LoadDeviceReferralFail')
  }
}
