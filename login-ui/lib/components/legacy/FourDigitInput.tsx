import { StyleSheet, Text, View } from 'react-native'

import { scale } from '../../helpers/scaling'
import { useSelector } from '../../state/hooks'
import { COLORS } from '../../theme/legacyConstants'
import { PinCircles } from '../PinCircles'
import { PinEntry } from '../PinEntry'

/** Asks for a new PIN in the older scenes. */
export function FourDigitInput() {
  const { pin, pinErrorMessage } = useSelector((state) => state.create)
  return (
    <PinEntry ringColor={COLORS.SECONDARY} style={styles.box}>
      <View style={styles.circles}>
        <PinCircles color={COLORS.SECONDARY} filled={pin.length} ringColor={COLORS.PRIMARY} ringWidth={scale(2)} size={scale(30)} />
      </View>
      <View style={styles.errorBox}>
        <Text aria-live="polite" numberOfLines={2} style={styles.error}>
          {pinErrorMessage}
        </Text>
      </View>
    </PinEntry>
  )
}

const styles = StyleSheet.create({
  box: { height: scale(120), paddingTop: scale(36), width: scale(200) },
  circles: { height: scale(40) },
  errorBox: { alignItems: 'center', height: scale(40), justifyContent: 'center', width: '100%' },
  error: { color: COLORS.ACCENT_RED, fontSize: scale(14), paddingTop: scale(15), textAlign: 'center' },
})
