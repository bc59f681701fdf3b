export interface TypedKeys {
  /** Reports keys typed outside of text fields and modals, by name: "1", "Backspace". Returns a function that ends this. */
  watch(handler: (key: string) => void): () => void
}
