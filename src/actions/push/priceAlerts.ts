import { notif1, tellNotificationServer } from './notif1'
import { deviceInfo } from '../../../platform/deviceInfo'
import type { ThunkAction } from '../../state/thunk'

async function makePath(userId: string, currencyCode: string) {
  const deviceId = await deviceInfo.getUniqueId()
  return `user/notifications/${encodeURIComponent(currencyCode)}?userId=${encodeURIComponent(userId)}&deviceId=${encodeURIComponent(deviceId)}`
}

/** Which alerts this device gets for a currency. */
export const fetchSettings = async (userId: string, currencyCode: string) => await notif1.get(await makePath(userId, currencyCode))

/** `hours`: the time over which the price has to move. */
export const enableNotifications =
  (currencyCode: string, hours: string, enabled: boolean): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { rootLoginId } = getState().core.account
    await tellNotificationServer(
      async () => void (await notif1.put(await makePath(rootLoginId, currencyCode), { hours, enabled })),
      'Failed to enable notifications for user.',
    )
  }
