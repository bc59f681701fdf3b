import { requireOptionalNativeModule } from 'expo'
import { getPermissionsAsync, requestPermissionsAsync } from 'expo-notifications'

import type { NotificationPermission } from './notificationPermission.types'

// our own module, in modules/background-refresh; Android has none
const backgroundRefresh = requireOptionalNativeModule<{ isBlocked(): Promise<boolean> }>('BackgroundRefresh')

export const notificationPermission: NotificationPermission = {
  async check() {
    const { canAskAgain, granted } = await getPermissionsAsync()
    if (granted) return 'granted'
    return canAskAgain ? 'denied' : 'blocked'
  },
  async request() {
    await requestPermissionsAsync({ ios: { allowAlert: true, allowBadge: true, allowSound: true } })
  },
  isRefreshBlocked: async () => (await backgroundRefresh?.isBlocked()) ?? false,
}
