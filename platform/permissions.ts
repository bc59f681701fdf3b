import type { Permissions } from './permissions.types'
import { toPermissionStatus } from './toPermissionStatus'

export const permissions: Permissions = {
  async check(permission) {
    if (permission === 'contacts') return toPermissionStatus(await (await import('expo-contacts')).getPermissionsAsync())
    return toPermissionStatus(await (await import('expo-camera')).Camera.getCameraPermissionsAsync())
  },
  async request(permission) {
    if (permission === 'contacts') return toPermissionStatus(await (await import('expo-contacts')).requestPermissionsAsync())
    return toPermissionStatus(await (await import('expo-camera')).Camera.requestCameraPermissionsAsync())
  },
}
