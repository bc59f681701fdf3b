import { Pressable, StyleSheet } from 'react-native'
import type { PressableProps, StyleProp, ViewStyle } from 'react-native'

export interface TouchableProps extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>
  /** Laid over the style while touched; without it the box dims. */
  pressedStyle?: StyleProp<ViewStyle>
}

/** A box to press, which shows that it is touched. */
export const Touchable = ({ style, pressedStyle = styles.dimmed, ...rest }: TouchableProps) => (
  <Pressable role="button" style={({ pressed }) => [style, pressed && pressedStyle]} {...rest} />
)

const styles = StyleSheet.create({ dimmed: { opacity: 0.3 } })
