import type { TypedKeys } from './typedKeys.types'

/** Phones report typed keys to text fields alone. */
export const typedKeys: TypedKeys = { watch: () => () => {} }
