import { StyleSheet } from 'react-native'
import type { TextStyle } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import type { DerivedValue, SharedValue } from 'react-native-reanimated'

import { textFit } from '../../platform/textFit'

const { limitFit, useTextFit } = textFit
const smallestScale = 0.65

interface Props {
  children: string
  color: DerivedValue<string>
  style: TextStyle
  /** 0 while the label rests in the field, 1 once it stands in the top line. */
  progress: DerivedValue<number>
  /** Gets the label's width at full size. */
  width: SharedValue<number>
  /** How far the label stands from the field's left side, at rest and raised. */
  restLeft: number
  raisedLeft: number
  /** How far it rises, and what part of its size it loses on the way. */
  rise: number
  shrink: number
}

/** The label of a text field: a placeholder that moves into the border. */
export function FloatingLabel({ children, color, style, progress, width, restLeft, raisedLeft, rise, shrink }: Props) {
  const place = useAnimatedStyle(() => ({
    // a smaller label has room for more letters
    maxWidth: `${100 / (1 - progress.get() * shrink)}%`,
    transform: [
      { translateX: progress.get() * (raisedLeft - restLeft - (width.get() * shrink) / 2) },
      { translateY: progress.get() * -rise },
      { scale: 1 - progress.get() * shrink },
    ],
  }))
  const { fontSize = 14 } = style
  const text = useTextFit(fontSize, smallestScale)
  const colored = useAnimatedStyle(() => ({ color: color.get() }))
  return (
    <Animated.View aria-hidden style={[styles.label, place]} onLayout={(event) => width.set(event.nativeEvent.layout.width)}>
      <Animated.Text ref={text} adjustsFontSizeToFit numberOfLines={1} style={[style, colored]} {...limitFit(fontSize, smallestScale)}>
        {children}
      </Animated.Text>
    </Animated.View>
  )
}

const styles = StyleSheet.create({ label: { alignSelf: 'flex-start' } })
