import { Dimensions, Keyboard, Platform } from 'react-native'

// iOS tells beforehand, so that layouts can move along with the keyboard
const eventNames = Platform.OS === 'ios' ? (['keyboardWillChangeFrame'] as const) : (['keyboardDidShow', 'keyboardDidHide'] as const)

/** How much of the screen the keyboard takes where it comes to rest. React Native itself calls it visible until it has gone all the way. */
let covered = 0
for (const name of eventNames)
  Keyboard.addListener(name, ({ endCoordinates: { height, screenY } }) => {
    const below = Dimensions.get('screen').height - screenY
    // Android's height leaves out the navigation bar below the keys; it is 0 once the keyboard is closed
    covered = Platform.OS === 'android' && height > 0 ? below : Math.min(below, height)
  })

/** Reports how much of the screen the keyboard takes and for how long it moves. Returns a function that ends this. */
export function watchKeyboard(callback: (height: number, duration: number) => void): () => void {
  const listeners = eventNames.map((name) => Keyboard.addListener(name, ({ duration }) => callback(covered, duration)))
  // nobody tells of one that stays open from the last scene's field to this one's
  if (covered > 0) callback(covered, 0)
  return () => listeners.forEach((listener) => listener.remove())
}
