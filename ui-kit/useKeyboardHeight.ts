import { useEffect, useState } from 'react'
import { Animated } from 'react-native'

import { watchKeyboard } from './watchKeyboard'

/** The keyboard's height: where it comes to rest, and as it moves. */
export function useKeyboardHeight(): { height: number; animatedHeight: Animated.Value } {
  const [height, setHeight] = useState(0)
  const [animatedHeight] = useState(() => new Animated.Value(0))

  useEffect(
    () =>
      watchKeyboard((toValue, duration) => {
        setHeight(toValue)
        Animated.timing(animatedHeight, { toValue, duration, useNativeDriver: false }).start()
      }),
    [animatedHeight],
  )
  return { height, animatedHeight }
}
