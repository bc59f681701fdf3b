import Feather from '@expo/vector-icons/Feather'
import { useEffect, useEffectEvent, useRef } from 'react'
import { Platform, StyleSheet, Text, View } from 'react-native'
import type { GestureResponderEvent } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { instantPress } from '../../../../platform/instantPress'
import { typedKeys } from '../../../../platform/typedKeys'
import { readTypedNumber } from '../../../../ui-kit/readTypedNumber'
import { Touchable } from '../../../../ui-kit/Touchable'
import { scale } from '../../helpers/scaling'
import { strings } from '../../locales/strings'
import { COLORS } from '../../theme/legacyConstants'

interface Props {
  disabled: boolean
  /** Gets a digit or "back", from a touch or from a keyboard. */
  onPress: (key: string) => void
}

const rows = [
  ['1', '2', '3'],
  ['4', '5', '6'],
  ['7', '8', '9'],
  ['', '0', 'back'],
]
const labels: Record<string, string> = {
  1: strings.keypad_one,
  2: strings.keypad_two,
  3: strings.keypad_three,
  4: strings.keypad_four,
  5: strings.keypad_five,
  6: strings.keypad_six,
  7: strings.keypad_seven,
  8: strings.keypad_eight,
  9: strings.keypad_nine,
  0: strings.keypad_zero,
  back: strings.delete,
}

export function PinKeypad({ disabled, onPress }: Props) {
  const { bottom } = useSafeAreaInsets()
  const handleKey = useEffectEvent((key: string) => {
    const digit = readTypedNumber(key)
    if (/^[0-9]$/.test(digit)) onPress(digit)
    if (key === 'Backspace') onPress('back')
  })
  useEffect(() => typedKeys.watch((key) => handleKey(key)), [])

  const keypad = useRef<View>(null)
  /** Android tells the first finger's key of all others, too: only their place shows which keys they press. */
  function handleOtherFinger({ nativeEvent: { pageX, pageY, touches } }: GestureResponderEvent): void {
    if (touches.length === 1) return
    keypad.current?.measure((_x, _y, width, height, left, top) => {
      const key = rows[Math.floor((4 * (pageY - top)) / height)]?.[Math.floor((3 * (pageX - left)) / width)]
      if (key) onPress(key)
    })
  }

  const renderKey = (key: string) => {
    const label = labels[key]
    if (label == null) return <View key={key} style={styles.cell} />
    const isDigit = key !== 'back'
    return (
      <Touchable key={key} aria-label={label} disabled={disabled} style={[styles.cell, isDigit && styles.digit]} {...instantPress(() => onPress(key))}>
        {isDigit ? <Text style={styles.label}>{label}</Text> : <Feather aria-hidden color={COLORS.ACCENT_MINT} name="delete" size={scale(30)} />}
      </Touchable>
    )
  }
  return (
    <View
      ref={keypad}
      style={[styles.keypad, disabled && styles.disabled, { marginBottom: bottom }]}
      onTouchStart={Platform.OS === 'android' ? handleOtherFinger : undefined}
    >
      {rows.map((keys, row) => (
        <View key={row} style={styles.row}>
          {keys.map(renderKey)}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  keypad: { alignSelf: 'center', height: scale(180), maxHeight: 300, maxWidth: 500, width: '100%' },
  disabled: { opacity: 0.5 },
  row: { flex: 1, flexDirection: 'row' },
  cell: { alignItems: 'center', flex: 1, justifyContent: 'center', margin: scale(2) },
  digit: { borderColor: COLORS.ACCENT_MINT, borderRadius: 5, borderWidth: 1 },
  label: { color: COLORS.ACCENT_MINT, fontSize: scale(14) },
})
