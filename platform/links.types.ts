/** Links into the app, and out of it. */
export interface Links {
  /** The link that started the app. Each is given out once, so that a second core context doesn't follow it again. */
  takeInitialUrl(): Promise<string | null>
  watch(callback: (url: string) => void): () => void
  canOpen(url: string): Promise<boolean>
  open(url: string): Promise<void>
  openSettings(): Promise<void>
}
