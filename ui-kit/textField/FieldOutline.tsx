import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import type { DerivedValue } from 'react-native-reanimated'

import type { KitTheme } from '../KitTheme'

interface Props {
  theme: KitTheme
  color: DerivedValue<string>
  /** Where the top line begins, from the left: 1 rem for a closed outline. */
  topStart: DerivedValue<number>
  /** Where the bottom line ends, from the right: 1 rem for a closed outline. */
  bottomEnd: DerivedValue<number>
}

/** Of lines and corners: their ends are rounded, and would leave notches side by side. */
const overlap = 1

/** The border of a text field, with a gap in the top line for the label and one in the bottom line for a counter. */
export function FieldOutline({ theme, color, topStart, bottomEnd }: Props) {
  const { rem, thinLineWidth } = theme
  const colored = useAnimatedStyle(() => ({ borderColor: color.get() }))
  const top = useAnimatedStyle(() => ({ left: topStart.get() - overlap }))
  const bottom = useAnimatedStyle(() => ({ right: bottomEnd.get() - overlap }))
  // rounded like the corners, or some screens would draw the lines thicker
  const line = { borderRadius: 1, height: rem(0.5) }
  const corner = { borderBottomWidth: thinLineWidth, borderTopWidth: thinLineWidth, width: rem(1) }
  const left = { borderBottomLeftRadius: rem(0.5), borderLeftWidth: thinLineWidth, borderTopLeftRadius: rem(0.5) }
  const right = { borderBottomRightRadius: rem(0.5), borderRightWidth: thinLineWidth, borderTopRightRadius: rem(0.5) }
  return (
    <>
      <Animated.View style={[styles.piece, line, { borderBottomWidth: thinLineWidth, bottom: 0, left: rem(1) - overlap }, bottom, colored]} />
      <Animated.View style={[styles.piece, styles.side, { left: 0 }, corner, left, colored]} />
      <Animated.View style={[styles.piece, styles.side, { right: 0 }, corner, right, colored]} />
      <Animated.View style={[styles.piece, line, { borderTopWidth: thinLineWidth, right: rem(1) - overlap, top: 0 }, top, colored]} />
    </>
  )
}

const styles = StyleSheet.create({
  piece: { pointerEvents: 'none', position: 'absolute' },
  side: { bottom: 0, top: 0 },
})
