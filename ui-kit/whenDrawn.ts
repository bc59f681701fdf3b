import { Platform } from 'react-native'

/** For scrolling to what React has just changed: Android would scroll first and draw afterwards. */
export function whenDrawn(scroll: () => void): void {
  if (Platform.OS !== 'android') return scroll()
  // the next frame may come before React has handed over its changes
  requestAnimationFrame(() => requestAnimationFrame(scroll))
}
