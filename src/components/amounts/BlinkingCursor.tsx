import { useEffect } from 'react'
import { Platform } from 'react-native'
import Animated, { cancelAnimation, useAnimatedStyle, useSharedValue, withDelay, withRepeat, withSequence, withTiming } from 'react-native-reanimated'

import { cacheStyles, useTheme } from '../../theme/themeContext'

const flash = (opacity: number) => withDelay(500, withTiming(opacity, { duration: 1 }))

/** Blinks where the next digit will stand, without any work for the app's own thread. */
export function BlinkingCursor({ isShown }: { isShown: boolean }) {
  const styles = getStyles(useTheme())
  const opacity = useSharedValue(0)
  useEffect(() => {
    if (isShown) opacity.set(withRepeat(withSequence(flash(1), flash(0)), -1))
    return () => {
      cancelAnimation(opacity)
      opacity.set(0)
    }
  }, [isShown, opacity])
  const blink = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  return (
    <Animated.Text aria-hidden style={[styles.cursor, blink]}>
      |
    </Animated.Text>
  )
}

const getStyles = cacheStyles(({ deactivatedText, fontFaceDefault, rem }) => ({
  cursor: { color: deactivatedText, fontFamily: fontFaceDefault, fontSize: rem(1.5), marginTop: Platform.OS === 'android' ? -1 : 0 },
}))
