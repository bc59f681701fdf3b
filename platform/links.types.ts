/** Links into the app, and out of it. */
export interface Links {
  /** The link that opened the app's screen. Each is given out once, so that a second core context doesn't follow it again. */
  takeInitialUrl(): Promise<string | null>
  /** For a new screen: on Android the app may run on after its last one, and the next has a link of its own. */
  expectInitialUrl(): void
  watch(callback: (url: string) => void): () => void
  canOpen(url: string): Promise<boolean>
  open(url: string): Promise<void>
  openSettings(): Promise<void>
}
