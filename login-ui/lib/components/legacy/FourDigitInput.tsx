/*
 * Shows the PIN being created as a row of circles, with its error message below. Both come from
 * `create` in the store, and the component keeps no state of its own.
 */
import { StyleSheet, Text, View } from 'react-native'

import { scale } from '../../helpers/scaling'
import { useSelector } from '../../state/hooks'
import { COLORS } from '../../theme/legacyConstants'
import { PinCircles } from '../PinCircles'
import { PinEntry } from '../PinEntry'

/** Asks for a new PIN in the older scenes. */
export function FourDigitInput() {
  // The length of `pin` is the number of filled circles, so "12" fills two.
  const { pin, pinErrorMessage } = useSelector((state) => state.create)
  return (
    <View style={styles.box}>
      <PinEntry ringColor={COLORS.SECONDARY} style={styles.circles}>
        <PinCircles color={COLORS.SECONDARY} filled={pin.length} ringColor={COLORS.PRIMARY} ringWidth={scale(2)} size={scale(30)} />
      </PinEntry>
      <View style={styles.errorBox}>
        <Text aria-live="polite" numberOfLines={2} style={styles.error}>
          {pinErrorMessage}
        </Text>
      </View>
    </View>
  )
}

/**
 * The error box keeps its height without a message, so nothing jumps when one appears. Before
 * scaling, 36 + 30 + 10 + 40 = 116 fits in the 120 of the box.
 */
const styles = StyleSheet.create({
  box: { height: scale(120), paddingTop: scale(36), width: scale(200) },
  circles: { height: scale(30), marginBottom: scale(10) },
  errorBox: { alignItems: 'center', height: scale(40), justifyContent: 'center', width: '100%' },
  error: { color: COLORS.ACCENT_RED, fontSize: scale(14), paddingTop: scale(15), textAlign: 'center' },
})
