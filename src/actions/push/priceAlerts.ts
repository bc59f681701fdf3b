import { makeServerError, notif1, tellNotificationServer } from './notif1'
import { deviceInfo } from '../../../platform/deviceInfo'
import type { ThunkAction } from '../../state/thunk'

async function makePath(userId: string, currencyCode: string) {
  const deviceId = await deviceInfo.getUniqueId()
  return `user/notifications/${encodeURIComponent(currencyCode)}?userId=${encodeURIComponent(userId)}&deviceId=${encodeURIComponent(deviceId)}`
}

/** Whether the user gets any alerts at all. */
export async function fetchIsEnabled(userId: string): Promise<boolean> {
  const answer = await notif1.get(`user?userId=${encodeURIComponent(userId)}`)
  if (answer?.notifications == null) throw makeServerError()
  return answer.notifications.enabled === true
}

/** Which alerts this device gets for a currency. */
export async function fetchSettings(userId: string, currencyCode: string): Promise<{ [hours: string]: boolean }> {
  const settings = (await notif1.get(await makePath(userId, currencyCode))) || {}
  if (Object.values(settings).some((value) => typeof value !== 'boolean')) throw makeServerError()
  return settings
}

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
