import { requireOptionalNativeModule } from 'expo'

import type { NotificationPermission } from './notificationPermission.types'
import { toPermissionStatus } from './toPermissionStatus'

// it registers with the push services as soon as it loads
const loadNotifications = () => import('expo-notifications')

// our own module, in modules/background-refresh; Android has none
const backgroundRefresh = requireOptionalNativeModule<{ isBlocked(): Promise<boolean> }>('BackgroundRefresh')

export const notificationPermission: NotificationPermission = {
  check: async () => toPermissionStatus(await (await loadNotifications()).getPermissionsAsync()),
  async request() {
    await (await loadNotifications()).requestPermissionsAsync({ ios: { allowAlert: true, allowBadge: true, allowSound: true } })
  },
  isRefreshBlocked: async () => (await backgroundRefresh?.isBlocked()) ?? false,
}
