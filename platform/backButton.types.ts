export interface BackButton {
  /**
   * Calls the handler on each press, unless one that was added later takes the press by returning true. Returns a function that ends this.
   * A keyboard's Escape counts as a press (`byKey`) that closes what lies above the scenes; the scenes themselves leave it alone.
   */
  watch(handler: (byKey: boolean) => boolean): () => void
}
