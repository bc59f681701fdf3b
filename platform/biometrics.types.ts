export type BiometryType = 'FaceID' | 'TouchID' | null

export interface Biometrics {
  /** Which kind this device has set up and ready, null for none. */
  getType(): Promise<BiometryType>
  /** Shows the system's prompt. False when the user fails or cancels. */
  authenticate(options: { promptMessage: string; fallbackLabel: string }): Promise<boolean>
}
