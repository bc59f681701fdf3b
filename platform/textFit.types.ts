import type { RefObject } from 'react'
import type { Text } from 'react-native'

export interface TextFit {
  /** Shrinks the text that gets this reference from `size` down to `size * minScale`, until it fits its lines; a size of 0 leaves it alone. */
  readonly useTextFit: (size: number, minScale: number) => RefObject<Text | null> | undefined
  /** Tells a text with `adjustsFontSizeToFit` the same. */
  readonly limitFit: (size: number, minScale: number) => object | undefined
  /** Cuts the text that gets this reference in its middle when it is too long for its lines. */
  readonly useMiddleCut: () => RefObject<Text | null> | undefined
}
