/** Short secrets in the system's own safe. */
export interface Keychain {
  /** False where the system has no safe: then nothing outlives the app's run. */
  readonly available: boolean
  get(key: string): Promise<string | null>
  set(key: string, value: string): Promise<void>
  remove(key: string): Promise<void>
}
