export interface DeviceInfo {
  readonly brand: string
  readonly model: string
  readonly systemName: string
  readonly systemVersion: string
  readonly appVersion: string
  readonly buildNumber: string
  /** Stays the same for this installation. */
  getUniqueId(): Promise<string>
  /** How the device's browser names itself. */
  getUserAgent(): Promise<string>
}
