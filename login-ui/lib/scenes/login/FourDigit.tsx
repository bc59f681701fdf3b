import { ActivityIndicator, StyleSheet, View } from 'react-native'

import { useSaidOnce } from './useSaidOnce'
import { ShrinkText } from '../../../../ui-kit/ShrinkText'
import { PinCircles } from '../../components/PinCircles'
import { scale, scaleH } from '../../helpers/scaling'
import { strings } from '../../locales/strings'
import { COLORS } from '../../theme/legacyConstants'

interface Props {
  error: string
  pin: string
  spinner: boolean
  /** The seconds left of a lock-out, which the error counts. */
  wait: number
}

/** How much of the PIN has been typed, or what became of it. */
export const FourDigit = ({ error, pin, spinner, wait }: Props) => (
  <View style={styles.block}>
    <View
      accessible
      aria-busy={spinner}
      aria-label={strings.pin}
      aria-valuemax={4}
      aria-valuemin={0}
      aria-valuenow={pin.length}
      role="progressbar"
      style={styles.row}
    >
      {spinner ? (
        <ActivityIndicator aria-hidden color={COLORS.ACCENT_MINT} size="large" />
      ) : (
        <PinCircles color={COLORS.ACCENT_MINT} filled={pin.length} ringColor={COLORS.WHITE} ringWidth={2} size={scale(30)} />
      )}
    </View>
    <View style={[styles.row, styles.errorRow]}>
      <ShrinkText aria-live={useSaidOnce(wait)} numberOfLines={2} style={styles.error}>
        {error}
      </ShrinkText>
    </View>
  </View>
)

const styles = StyleSheet.create({
  block: { alignItems: 'center', height: scale(86), paddingTop: 12 },
  row: { height: scale(40), justifyContent: 'center', width: scale(190) },
  errorRow: { width: scaleH(300) },
  error: { color: COLORS.ACCENT_RED, fontSize: scale(12), textAlign: 'center' },
})
