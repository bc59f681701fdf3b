import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { keepFocus } from './textField/keepFocus'

interface Props {
  /** A covered scene takes no presses at all. */
  isInFront?: boolean
  milliseconds?: number
}

const takePress = () => true // or what it lies in would feel it

/**
 * Lies over what has just come up: the second half of a double press was meant for what stood there before. It presses nothing then, and
 * takes the keyboard from no field. Where only the content changes, a new `key` brings a new shield.
 */
export function PressShield({ isInFront = true, milliseconds = 300 }: Props) {
  const [isOver, setOver] = useState(false)
  useEffect(() => {
    if (!isInFront) return
    const timer = setTimeout(() => setOver(true), milliseconds)
    return () => {
      clearTimeout(timer)
      setOver(false)
    }
  }, [isInFront, milliseconds])
  return isInFront && isOver ? null : <View style={styles.shield} testID="shield" {...keepFocus} onStartShouldSetResponder={takePress} />
}

const styles = StyleSheet.create({ shield: { ...StyleSheet.absoluteFill, zIndex: 1 } })
