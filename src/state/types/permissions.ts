/**
 * Maps each permission to a status, so a new one needs an entry in every PermissionsState.
 */
export type Permission = 'camera' | 'contacts' | 'location'
export type PermissionStatus = 'unavailable' | 'blocked' | 'denied' | 'granted' | 'limited'
export type PermissionsState = { [permission in Permission]: PermissionStatus }
