import { Platform } from 'react-native'

import { notif1, tellNotificationServer } from './notif1'
import { deviceInfo } from '../../../platform/deviceInfo'
import { getPushToken } from '../../../platform/pushToken'
import { EnvConfig } from '../../helpers/EnvConfig'
import type { ThunkAction } from '../../state/thunk'

/** Tells the server where this device can be reached. */
export const registerDevice = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  if (!EnvConfig.USE_FIREBASE) return
  const { appId } = getState().core.context
  await tellNotificationServer(async () => {
    const tokenId = await getPushToken().catch((error) => console.log('Failed to fetch firebase device token.', String(error)))
    await notif1.post(`device?deviceId=${encodeURIComponent(await deviceInfo.getUniqueId())}`, {
      appId,
      tokenId,
      deviceDescription: await deviceInfo.getUserAgent(),
      osType: Platform.OS,
      zelkVersion: deviceInfo.appVersion,
      zelkBuildNumber: parseInt(deviceInfo.buildNumber, 10),
    })
  }, 'Failed to register device for notifications.')
}
