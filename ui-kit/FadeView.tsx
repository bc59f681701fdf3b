import { useEffect, useState } from 'react'
import type { ReactNode } from 'react'
import { Platform } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

interface Props {
  children?: ReactNode
  visible: boolean
  /** Milliseconds. */
  duration?: number
  /** Starts out at full opacity instead of fading in. */
  noFadeIn?: boolean
  style?: StyleProp<ViewStyle>
  /** Drops the children once they have faded out; otherwise they keep their place and state. */
  unmountHidden?: boolean
}

const web = Platform.OS === 'web'

/** Fades its children in and out; a hidden block takes no touches. */
export function FadeView({ children, visible, duration = 500, noFadeIn = false, style, unmountHidden = false }: Props) {
  const opacity = useSharedValue(visible && noFadeIn ? 1 : 0)
  const [drawn, setDrawn] = useState(visible)
  if (visible && !drawn) setDrawn(true)

  useEffect(() => {
    if (visible && noFadeIn) return opacity.set(1)
    opacity.set(
      withTiming(visible ? 1 : 0, { duration }, (finished) => {
        if (finished && !visible) scheduleOnRN(setDrawn, false)
      }),
    )
  }, [duration, noFadeIn, opacity, visible])

  const faded = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    // or a keyboard would still reach the buttons inside
    ...(web ? { visibility: opacity.get() > 0 ? 'visible' : 'hidden' } : undefined),
  }))
  return (
    <Animated.View aria-hidden={!visible} style={[style, { pointerEvents: visible ? 'auto' : 'none' }, faded]}>
      {drawn || !unmountHidden ? children : null}
    </Animated.View>
  )
}
