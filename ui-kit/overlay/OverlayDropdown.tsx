import type { ReactNode } from 'react'
import { Animated, Dimensions, Pressable, StyleSheet, View } from 'react-native'
import type { ViewStyle } from 'react-native'

import { fixSides, sidesToMargin, sidesToPadding } from '../sides'
import type { SidesInput } from '../sides'
import { makeShadow, overhang } from './frameStyles'
import type { OverlayBridge } from './OverlayBridge'
import { useGuestAnimation } from './useGuestAnimation'
import { useLeaving } from './useLeaving'

interface Props {
  bridge: OverlayBridge
  children?: ReactNode
  /** A tap anywhere; closes the dropdown when absent. */
  onPress?: () => void
  /** 0 or less keeps the dropdown until it is tapped. */
  autoHideMs?: number
  backgroundColor?: string
  borderRadius?: number
  flexDirection?: ViewStyle['flexDirection']
  justifyContent?: ViewStyle['justifyContent']
  margin?: SidesInput
  /** Null for as tall as the content is. */
  maxHeight?: number | null
  maxWidth?: number
  padding?: SidesInput
  slideInMs?: number
  slideOutMs?: number
}

export function OverlayDropdown({
  bridge,
  children,
  onPress = () => bridge.resolve(undefined),
  autoHideMs = 5000,
  backgroundColor = 'white',
  borderRadius = 4,
  flexDirection,
  justifyContent,
  margin,
  maxHeight = getQuarterHeight(),
  maxWidth = 512,
  padding,
  slideInMs = 300,
  slideOutMs = 500,
}: Props) {
  const shown = useGuestAnimation(bridge, { inMs: slideInMs, outMs: slideOutMs, autoHideMs, onClear: () => bridge.resolve(undefined) })
  const leaving = useLeaving(bridge)
  const [, marginRight, marginBottom, marginLeft] = fixSides(margin, 0)
  const [top, right, bottom, left] = fixSides(padding, 0)
  const hidden = (maxHeight ?? getQuarterHeight()) + marginBottom
  return (
    <View pointerEvents="box-none" style={[styles.column, { width: maxWidth }]}>
      <Animated.View
        aria-live="assertive"
        role="alert"
        style={[
          styles.panel,
          makeShadow(4),
          { backgroundColor, borderBottomLeftRadius: borderRadius, borderBottomRightRadius: borderRadius, maxHeight: maxHeight ?? undefined },
          { transform: [{ translateY: shown.interpolate({ inputRange: [0, 1], outputRange: [-hidden, 0] }) }] },
          sidesToMargin([-overhang, marginRight, marginBottom, marginLeft]),
        ]}
      >
        <Pressable
          role="button"
          style={[styles.content, { flexDirection, justifyContent }, sidesToPadding([top + overhang, right, bottom, left])]}
          onPress={() => {
            if (!leaving) onPress()
          }}
        >
          {children}
        </Pressable>
      </Animated.View>
    </View>
  )
}

function getQuarterHeight(): number {
  const { width, height } = Dimensions.get('window')
  return 0.25 * Math.max(width, height)
}

const styles = StyleSheet.create({
  column: { alignSelf: 'stretch', flexShrink: 1 },
  panel: { flexShrink: 1, overflow: 'hidden' },
  content: { flexShrink: 1 },
})
