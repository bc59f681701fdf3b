type Status = 'granted' | 'denied' | 'blocked' | 'unavailable'

type Permission = 'camera' | 'contacts' | 'location'

export interface Permissions {
  /** Denied: may still be asked for. Blocked: only the system's settings grant it. Unavailable: this device has no such thing. */
  check(permission: Permission): Promise<Status>
  /** Has the system ask the user. */
  request(permission: Permission): Promise<Status>
}
