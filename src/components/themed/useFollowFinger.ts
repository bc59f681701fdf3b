import { useSharedValue } from 'react-native-reanimated'
import type { SharedValue } from 'react-native-reanimated'

interface Touch {
  absoluteX: number
}

/**
 * Moves x between two ends as far as the finger has moved since it touched.
 * A gesture's own translation leaves out what a quick finger does before the gesture is recognised.
 */
export function useFollowFinger(x: SharedValue<number>, least: number, most: number) {
  const start = useSharedValue(0)
  const finger = useSharedValue(0)

  function touch({ absoluteX }: Touch): void {
    'worklet'
    start.set(x.get())
    finger.set(absoluteX)
  }
  function follow({ absoluteX }: Touch): void {
    'worklet'
    x.set(Math.min(Math.max(start.get() + absoluteX - finger.get(), least), most))
  }
  return { start, touch, follow }
}
