type Status = 'granted' | 'denied' | 'blocked' | 'unavailable'

export interface Permissions {
  /** Denied: may still be asked for. Blocked: only the system's settings grant it. Unavailable: this device has no such thing. */
  check(permission: 'camera' | 'contacts'): Promise<Status>
  /** Has the system ask the user. */
  request(permission: 'camera' | 'contacts'): Promise<Status>
}
