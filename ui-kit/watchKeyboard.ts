import { Dimensions, Keyboard, Platform } from 'react-native'
import type { KeyboardEvent } from 'react-native'

// iOS tells beforehand, so that layouts can move along with the keyboard
const eventNames = Platform.OS === 'ios' ? (['keyboardWillChangeFrame'] as const) : (['keyboardDidShow', 'keyboardDidHide'] as const)

/** Reports how much of the screen the keyboard takes and for how long it moves. Returns a function that ends this. */
export function watchKeyboard(callback: (height: number, duration: number) => void): () => void {
  function report({ height, screenY }: KeyboardEvent['endCoordinates'], duration = 0): void {
    const covered = Dimensions.get('screen').height - screenY
    // Android's height leaves out the navigation bar below the keys; it is 0 once the keyboard is closed
    const isWhole = Platform.OS === 'android' && height > 0
    callback(isWhole ? covered : Math.min(covered, height), duration)
  }
  const listeners = eventNames.map((name) => Keyboard.addListener(name, ({ endCoordinates, duration }) => report(endCoordinates, duration)))
  // nobody tells of one that stays open from the last scene's field to this one's
  const open = Keyboard.isVisible() ? Keyboard.metrics() : undefined
  if (open != null) report(open)
  return () => listeners.forEach((listener) => listener.remove())
}
