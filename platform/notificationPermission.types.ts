export interface NotificationPermission {
  /** Denied: may still be asked for. Blocked: only the system's settings grant it. Unavailable: this device shows none. */
  check(): Promise<'granted' | 'denied' | 'blocked' | 'unavailable'>
  request(): Promise<void>
  /** Whether the system keeps the app from refreshing in the background. */
  isRefreshBlocked(): Promise<boolean>
}
