import { useEffect } from 'react'
import { useSharedValue, withDelay, withTiming } from 'react-native-reanimated'

const moving = { duration: 300 }
/** The gap in the border opens before the label moves in, and closes after it has left. */
const lead = 120

/** How far a text field is on its way into focus and into its error look, each from 0 to 1. */
export function useFieldMotion(hasError: boolean) {
  const error = useSharedValue(0)
  const focus = useSharedValue(0)
  const label = useSharedValue(0)

  useEffect(() => error.set(withTiming(hasError ? 1 : 0)), [error, hasError])

  function enter(): void {
    focus.set(withTiming(1, moving))
    label.set(withDelay(lead, withTiming(1, moving)))
  }
  function leave(): void {
    label.set(withTiming(0, moving))
    focus.set(withDelay(lead, withTiming(0, moving)))
  }
  return { error, focus, label, enter, leave }
}
