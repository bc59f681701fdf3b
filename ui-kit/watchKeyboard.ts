import { Dimensions, Keyboard, Platform } from 'react-native'

// iOS tells beforehand, so that layouts can move along with the keyboard
const eventNames = Platform.OS === 'ios' ? (['keyboardWillChangeFrame'] as const) : (['keyboardDidShow', 'keyboardDidHide'] as const)

/** Reports how much of the screen the keyboard takes and for how long it moves. Returns a function that ends this. */
export function watchKeyboard(callback: (height: number, duration: number) => void): () => void {
  const listeners = eventNames.map((name) =>
    Keyboard.addListener(name, ({ endCoordinates, duration = 0 }) => {
      callback(Math.min(Dimensions.get('screen').height - endCoordinates.screenY, endCoordinates.height), duration)
    }),
  )
  return () => listeners.forEach((listener) => listener.remove())
}
