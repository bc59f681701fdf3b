import { Platform, Pressable, StyleSheet } from 'react-native'
import type { GestureResponderEvent, PressableProps, StyleProp, ViewStyle } from 'react-native'

export interface TouchableProps extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>
  /** Laid over the style while touched; without it the box dims. */
  pressedStyle?: StyleProp<ViewStyle>
  /** What a long press does, in a word for screen readers. */
  longPressLabel?: string
}

type Press = PressableProps['onPress']

/** A box to press, which shows that it is touched. */
export const Touchable = ({ role = 'button', style, pressedStyle = styles.dimmed, longPressLabel, ...rest }: TouchableProps) => (
  <Pressable
    role={role}
    style={({ pressed }) => [style, pressed && pressedStyle]}
    {...(role === 'button' ? undefined : pressBySpace(rest.onPress))}
    {...(rest.onLongPress == null ? undefined : offerLongPress(rest.onLongPress, longPressLabel))}
    {...rest}
  />
)

// In a browser only buttons take the space bar by themselves; radio buttons and switches should too.
const pressBySpace = (onPress: Press) =>
  Platform.OS === 'web' && {
    onKeyDown(event: KeyboardEvent & GestureResponderEvent) {
      if (event.key !== ' ') return
      event.preventDefault()
      if (!event.repeat) onPress?.(event)
    },
  }

// Without a finger nothing can be held down: a screen reader lists the action, a browser has a key and a mouse button for it.
const offerLongPress = (onLongPress: NonNullable<Press>, label?: string): object =>
  Platform.OS === 'web'
    ? {
        'aria-keyshortcuts': 'Shift+F10',
        onContextMenu(event: GestureResponderEvent) {
          if (event.isDefaultPrevented()) return // a finger's long press
          event.preventDefault()
          onLongPress(event)
        },
      }
    : { accessibilityActions: [{ name: 'longpress', label }], onAccessibilityAction: onLongPress }

const styles = StyleSheet.create({ dimmed: { opacity: 0.3 } })
