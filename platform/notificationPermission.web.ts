import type { NotificationPermission } from './notificationPermission.types'

/** The browser has no push service of ours. */
export const notificationPermission: NotificationPermission = {
  check: async () => 'unavailable',
  request: async () => {},
  isRefreshBlocked: async () => false,
}
