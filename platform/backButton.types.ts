export interface BackButton {
  /** Calls the handler on each press, unless one that was added later takes the press by returning true. Returns a function that ends this. */
  watch(handler: () => boolean): () => void
}
