import { StyleSheet, View } from 'react-native'

import { keepFocus } from './textField/keepFocus'
import { useJustChanged } from './useJustChanged'

const takePress = () => true // or what it lies in would feel it

/** Lies over a scene, a modal or a part of them until the second half of a double press, which brought it to the front, can't reach it any more. */
export function PressShield({ isInFront = true }: { isInFront?: boolean }) {
  const isFresh = useJustChanged(isInFront)
  return isInFront && !isFresh ? null : <View style={styles.shield} testID="shield" {...keepFocus} onStartShouldSetResponder={takePress} />
}

const styles = StyleSheet.create({ shield: { ...StyleSheet.absoluteFill, zIndex: 1 } })
