export interface Network {
  isConnected(): Promise<boolean>
  /** Reports each change from now on. */
  watch(callback: (isConnected: boolean) => void): () => void
}
