import Animated, { interpolateColor, useAnimatedStyle } from 'react-native-reanimated'
import type { DerivedValue, SharedValue } from 'react-native-reanimated'

import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  left: number
  error: SharedValue<number>
  /** 0 while hidden, 1 at full size in the gap of the bottom line. */
  progress: DerivedValue<number>
  width: SharedValue<number>
}

/** How many characters a text field still takes; it grows out of the end of the bottom line. */
export function FieldCounter({ left, error, progress, width }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const { dangerText, secondaryText } = theme
  const gap = theme.rem(0.25)
  const place = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateX: (1 - progress.get()) * (gap + width.get() / 2) }, { scale: progress.get() }],
  }))
  const colored = useAnimatedStyle(() => ({ color: interpolateColor(error.get(), [0, 1], [secondaryText, dangerText]) }))
  return (
    <Animated.View style={[styles.counter, place]} onLayout={(event) => width.set(event.nativeEvent.layout.width)}>
      <Animated.Text numberOfLines={1} style={[styles.text, colored]}>
        {left}
      </Animated.Text>
    </Animated.View>
  )
}

const getStyles = cacheStyles((theme) => ({
  counter: { bottom: -theme.rem(0.45), pointerEvents: 'none', position: 'absolute', right: theme.rem(1.25) },
  text: { fontFamily: theme.fontFaceDefault, fontSize: theme.rem(0.75) },
}))
