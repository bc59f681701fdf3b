import type { Permissions } from './permissions.types'
import { toPermissionStatus } from './toPermissionStatus'

export const permissions: Permissions = {
  async check(permission) {
    if (permission === 'contacts') return toPermissionStatus(await (await import('expo-contacts')).getPermissionsAsync())
    if (permission === 'location') return toPermissionStatus(await (await import('expo-location')).getForegroundPermissionsAsync())
    return toPermissionStatus(await (await import('expo-camera')).Camera.getCameraPermissionsAsync())
  },
  async request(permission) {
    if (permission === 'contacts') return toPermissionStatus(await (await import('expo-contacts')).requestPermissionsAsync())
    if (permission === 'location') return toPermissionStatus(await (await import('expo-location')).requestForegroundPermissionsAsync())
    return toPermissionStatus(await (await import('expo-camera')).Camera.requestCameraPermissionsAsync())
  },
}
