import { Platform } from 'react-native'

import type { InstantPress } from './instantPress.types'

export const instantPress: InstantPress = (act) => ({
  onTouchStart: ({ nativeEvent }) => {
    // on Android the view under the first finger hears of all others, wherever they land
    if (Platform.OS === 'ios' || nativeEvent.touches.length === 1) act()
  },
  // a press without a touch comes from a screen reader
  onPress: (event) => {
    if ((event as typeof event | undefined)?.nativeEvent.touches == null) act()
  },
})
