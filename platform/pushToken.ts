import type { GetPushToken } from './pushToken.types'

export const getPushToken: GetPushToken = async () => {
  // it registers with the push services as soon as it loads
  const { getDevicePushTokenAsync } = await import('expo-notifications')
  return String((await getDevicePushTokenAsync()).data)
}
