import Feather from '@expo/vector-icons/Feather'
import { useEffect, useEffectEvent } from 'react'
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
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
  [strings.keypad_one, strings.keypad_two, strings.keypad_three],
  [strings.keypad_four, strings.keypad_five, strings.keypad_six],
  [strings.keypad_seven, strings.keypad_eight, strings.keypad_nine],
]

export function PinKeypad({ disabled, onPress }: Props) {
  const { bottom } = useSafeAreaInsets()
  const handleKey = useEffectEvent((key: string) => {
    const digit = readTypedNumber(key)
    if (/^[0-9]$/.test(digit)) onPress(digit)
    if (key === 'Backspace') onPress('back')
  })
  useEffect(() => typedKeys.watch((key) => handleKey(key)), [])

  const renderKey = (key: string, label: string, icon?: ReactNode) => (
    <Touchable key={key} aria-label={label} disabled={disabled} style={[styles.cell, icon == null && styles.digit]} {...instantPress(() => onPress(key))}>
      {icon ?? <Text style={styles.label}>{label}</Text>}
    </Touchable>
  )
  return (
    <View style={[styles.keypad, disabled && styles.disabled, { marginBottom: bottom }]}>
      {rows.map((labels, row) => (
        <View key={row} style={styles.row}>
          {labels.map((label, column) => renderKey(String(3 * row + column + 1), label))}
        </View>
      ))}
      <View style={styles.row}>
        <View style={styles.cell} />
        {renderKey('0', strings.keypad_zero)}
        {renderKey('back', strings.delete, <Feather aria-hidden color={COLORS.ACCENT_MINT} name="delete" size={scale(30)} />)}
      </View>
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
