import { Dimensions, Keyboard, Platform } from 'react-native'

// iOS tells beforehand, so that layouts can move along with the keyboard
const eventNames = Platform.OS === 'ios' ? (['keyboardWillChangeFrame'] as const) : (['keyboardDidShow', 'keyboardDidHide'] as const)

/** Reports how much of the screen the keyboard takes and for how long it moves. Returns a function that ends this. */
export function watchKeyboard(callback: (height: number, duration: number) => void): () => void {
  const listeners = eventNames.map((name) =>
    Keyboard.addListener(name, ({ endCoordinates, duration = 0 }) => {
      const covered = Dimensions.get('screen').height - endCoordinates.screenY
      // Android's height leaves out the navigation bar below the keys; it is 0 once the keyboard is closed
      const isWhole = Platform.OS === 'android' && endCoordinates.height > 0
      callback(isWhole ? covered : Math.min(covered, endCoordinates.height), duration)
    }),
  )
  return () => listeners.forEach((listener) => listener.remove())
}
