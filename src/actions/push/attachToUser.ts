import { notif1, tellNotificationServer } from './notif1'
import { deviceInfo } from '../../../platform/deviceInfo'
import type { ThunkAction } from '../../state/thunk'

/** What the server tells the user, it tells this device too. */
export const attachToUser = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const userId = encodeURIComponent(getState().core.account.rootLoginId)
  await tellNotificationServer(async () => {
    await notif1.post(`user/device/attach?userId=${userId}&deviceId=${encodeURIComponent(await deviceInfo.getUniqueId())}`)
  }, 'Failed to attach user to device.')
}
