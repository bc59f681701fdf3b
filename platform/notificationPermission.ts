import { requireOptionalNativeModule } from 'expo'

import type { NotificationPermission } from './notificationPermission.types'

// it registers with the push services as soon as it loads
const loadNotifications = () => import('expo-notifications')

// our own module, in modules/background-refresh; Android has none
const backgroundRefresh = requireOptionalNativeModule<{ isBlocked(): Promise<boolean> }>('BackgroundRefresh')

export const notificationPermission: NotificationPermission = {
  async check() {
    const { canAskAgain, granted } = await (await loadNotifications()).getPermissionsAsync()
    if (granted) return 'granted'
    return canAskAgain ? 'denied' : 'blocked'
  },
  async request() {
    await (await loadNotifications()).requestPermissionsAsync({ ios: { allowAlert: true, allowBadge: true, allowSound: true } })
  },
  isRefreshBlocked: async () => (await backgroundRefresh?.isBlocked()) ?? false,
}
