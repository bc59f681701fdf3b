import { Animated, StyleSheet } from 'react-native'
import type { ViewStyle } from 'react-native'

import type { FadingBlurProps } from './FadingBlur.types'

const blur = { backdropFilter: 'blur(10px)', WebkitBackdropFilter: 'blur(10px)' } as ViewStyle

// Chromium doesn't blur what lies below a parent that was transparent, so the blur itself fades
export const FadingBlur = ({ opacity, type }: FadingBlurProps) => (
  <Animated.View
    style={[StyleSheet.absoluteFill, blur, { backgroundColor: type === 'light' ? 'rgba(249, 249, 249, 0.4)' : 'rgba(25, 25, 25, 0.4)', opacity }]}
  />
)
