import type { ReactNode } from 'react'
import { Animated, StyleSheet, Text } from 'react-native'

import { fixSides, sidesToMargin, sidesToPadding } from '../sides'
import type { SidesInput } from '../sides'
import type { OverlayBridge } from './OverlayBridge'
import { useGuestAnimation } from './useGuestAnimation'

interface Props {
  bridge: OverlayBridge
  children?: ReactNode
  message?: string
  /** 0 or less keeps the toast until the host is cleared. */
  autoHideMs?: number
  backgroundColor?: string
  borderRadius?: number
  fadeInMs?: number
  fadeOutMs?: number
  fontFamily?: string
  margin?: SidesInput
  maxWidth?: number
  opacity?: number
  padding?: SidesInput
  textColor?: string
  textSize?: number
}

export function OverlayToast({
  bridge,
  children,
  message,
  autoHideMs = 3000,
  backgroundColor = 'white',
  textSize = 14,
  textColor = 'black',
  borderRadius = 1.5 * textSize,
  fadeInMs = 300,
  fadeOutMs = 1000,
  fontFamily,
  margin,
  maxWidth = 512,
  opacity = 0.9,
  padding,
}: Props) {
  const shown = useGuestAnimation(bridge, { inMs: fadeInMs, outMs: fadeOutMs, autoHideMs, onClear: () => bridge.resolve(undefined) })
  return (
    <Animated.View
      aria-live="polite"
      pointerEvents="none"
      role="status"
      style={[
        styles.box,
        { backgroundColor, borderRadius, maxWidth, opacity: Animated.multiply(shown, opacity) },
        sidesToMargin(fixSides(margin, 2 * textSize)),
        sidesToPadding(fixSides(padding, textSize)),
      ]}
    >
      {message == null ? null : <Text style={[styles.message, { color: textColor, fontFamily, fontSize: textSize }]}>{message}</Text>}
      {children}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', alignSelf: 'flex-end', flexDirection: 'row', flexShrink: 1, justifyContent: 'flex-start' },
  message: { flexShrink: 1, minWidth: 0, textAlign: 'center' },
})
