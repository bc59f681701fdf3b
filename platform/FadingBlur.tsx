import { BlurView } from 'expo-blur'
import { Animated, StyleSheet } from 'react-native'

import type { FadingBlurProps } from './FadingBlur.types'

/** Blurs all that lies below its parent. */
export const FadingBlur = ({ opacity, target, type }: FadingBlurProps) => (
  <Animated.View style={[StyleSheet.absoluteFill, { opacity }]}>
    <BlurView blurMethod="dimezisBlurViewSdk31Plus" blurTarget={target} style={StyleSheet.absoluteFill} tint={type} />
  </Animated.View>
)
