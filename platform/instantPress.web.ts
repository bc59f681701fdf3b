import type { InstantPress } from './instantPress.types'

export const instantPress: InstantPress = (act) => ({
  onPointerDown: ({ nativeEvent }) => {
    if (nativeEvent.button === 0) act()
  },
  // the click that follows a touch counts from 1; a keyboard or a screen reader makes one without it
  onPress: ({ nativeEvent }) => {
    if ((nativeEvent as unknown as UIEvent).detail === 0) act()
  },
})
