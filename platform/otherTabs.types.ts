/** Other copies of the app that run on this device. */
export interface OtherTabs {
  watch(callback: (topic: string) => void): () => void
  tell(topic: string): void
}
