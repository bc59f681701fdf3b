export interface Permissions {
  /** Denied: may still be asked for. Blocked: only the system's settings grant it. Unavailable: this device has no such thing. */
  check(permission: 'camera' | 'contacts'): Promise<'granted' | 'denied' | 'blocked' | 'unavailable'>
}
