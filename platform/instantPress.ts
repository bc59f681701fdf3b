import type { InstantPress } from './instantPress.types'

export const instantPress: InstantPress = (act) => ({
  onTouchStart: act,
  // a press without a touch comes from a screen reader
  onPress: (event) => {
    if ((event as typeof event | undefined)?.nativeEvent.touches == null) act()
  },
})
