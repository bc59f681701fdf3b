/** What the user chose in the system's settings, as it was when the app started. */
export interface DeviceLocale {
  /** Most preferred first. */
  readonly languageTags: string[]
  readonly currencies: string[]
  readonly decimalSeparator: string
  readonly groupingSeparator: string
  readonly regionCode: string
}
