import { Platform, Pressable, StyleSheet } from 'react-native'
import type { GestureResponderEvent, PressableProps, StyleProp, ViewStyle } from 'react-native'

import { heldPress } from '../platform/heldPress'

export interface TouchableProps extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>
  /** Laid over the style while touched; without it the box dims. */
  pressedStyle?: StyleProp<ViewStyle>
  /** What a long press does, in a word for screen readers. */
  longPressLabel?: string
}

/** A box to press, which shows that it is touched. */
export const Touchable = ({ role = 'button', style, pressedStyle = styles.dimmed, longPressLabel, ...rest }: TouchableProps) => (
  <Pressable
    role={role}
    style={({ pressed }) => [style, pressed && pressedStyle]}
    {...(role === 'button' ? undefined : pressBySpace(rest.onPress))}
    {...rest}
    {...(rest.onLongPress == null ? undefined : heldPress(rest.onLongPress, longPressLabel))}
  />
)

// In a browser only buttons take the space bar by themselves; radio buttons and switches should too.
const pressBySpace = (onPress: PressableProps['onPress']) =>
  Platform.OS === 'web' && {
    onKeyDown(event: KeyboardEvent & GestureResponderEvent) {
      if (event.key !== ' ') return
      event.preventDefault()
      if (!event.repeat) onPress?.(event)
    },
  }

const styles = StyleSheet.create({ dimmed: { opacity: 0.3 } })
