import type { RefObject } from 'react'
import type { Animated, View } from 'react-native'

export interface FadingBlurProps {
  opacity: Animated.Value
  /** What is blurred: Android has to be told. */
  target?: RefObject<View | null>
  type: 'light' | 'dark'
}
