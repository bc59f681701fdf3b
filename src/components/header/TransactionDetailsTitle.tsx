import { View } from 'react-native'

import type { TransactionListTx } from '../../state/types/scenes'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  /** Only the transaction list writes date and time beside it. */
  zelkTransaction?: Partial<TransactionListTx>
}

export function TransactionDetailsTitle({ zelkTransaction }: Props) {
  const styles = getStyles(useTheme())
  if (zelkTransaction == null) return null
  return (
    <View style={styles.column}>
      <ZelkText style={styles.date}>{zelkTransaction.dateString}</ZelkText>
      <ZelkText style={styles.time}>{zelkTransaction.time}</ZelkText>
    </View>
  )
}

const getStyles = cacheStyles(({ fontFaceMedium, rem, secondaryText }) => ({
  column: { alignItems: 'center', justifyContent: 'center' },
  date: { fontFamily: fontFaceMedium },
  time: { color: secondaryText, fontSize: rem(0.75) },
}))
