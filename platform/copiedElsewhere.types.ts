export interface CopiedElsewhere {
  /** Calls back whenever the user comes from elsewhere, where another text may have been copied. Returns a function that ends this. */
  watch(callback: () => void): () => void
}
