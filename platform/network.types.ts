export interface Network {
  isConnected(): Promise<boolean>
  watch(callback: (isConnected: boolean) => void): () => void
}
