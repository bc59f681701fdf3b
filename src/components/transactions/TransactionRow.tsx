import Ionicons from '@expo/vector-icons/Ionicons'
import { Image, View } from 'react-native'

import { useTransactionRow } from './useTransactionRow'
import { Actions } from '../../navigation/Actions'
import { TRANSACTION_DETAILS } from '../../navigation/sceneKeys'
import type { TransactionListTx } from '../../state/types/scenes'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { ClickableRow } from '../themed/ClickableRow'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  walletId: string
  currencyCode: string
  transaction: TransactionListTx
}

/** One payment of a wallet's history. A press opens its details. */
export function TransactionRow({ walletId, currencyCode, transaction }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const row = useTransactionRow(walletId, currencyCode, transaction)
  if (row == null) return null
  const { category, cryptoAmount, fiatAmount, isSent, statusText, thumbnailPath, title, tone } = row
  const color = isSent ? theme.negativeText : theme.positiveText
  return (
    <ClickableRow highlight onPress={() => Actions.push(TRANSACTION_DETAILS, { zelkTransaction: transaction, thumbnailPath })}>
      {thumbnailPath == null ? (
        <View style={[styles.icon, styles.arrow, { borderColor: color, shadowColor: color }]}>
          <Ionicons aria-hidden color={color} name={isSent ? 'arrow-up' : 'arrow-down'} size={theme.rem(1.25)} />
        </View>
      ) : (
        <Image aria-hidden source={{ uri: thumbnailPath }} style={styles.icon} />
      )}
      <View style={styles.texts}>
        <View style={styles.line}>
          <ZelkText disableFontScaling numberOfLines={1} style={styles.title}>
            {title}
          </ZelkText>
          <ZelkText style={[styles.amount, { color }]}>{cryptoAmount}</ZelkText>
        </View>
        <View style={styles.line}>
          <View style={styles.details}>
            {category == null ? null : (
              <ZelkText disableFontScaling numberOfLines={1} style={styles.small}>
                {category}
              </ZelkText>
            )}
            <ZelkText style={[styles.small, styles[tone]]}>{statusText}</ZelkText>
          </View>
          <ZelkText style={styles.small}>{fiatAmount}</ZelkText>
        </View>
      </View>
    </ClickableRow>
  )
}

const getStyles = cacheStyles(({ dangerText, fontFaceMedium, rem, secondaryText, thinLineWidth, transactionListIconBackground, warningText }) => ({
  icon: { borderRadius: rem(0.25), height: rem(2), marginRight: rem(0.75), width: rem(2) },
  arrow: {
    alignItems: 'center',
    backgroundColor: transactionListIconBackground,
    borderWidth: thinLineWidth,
    justifyContent: 'center',
    shadowOffset: { height: 0, width: 0 },
    shadowOpacity: 0.6,
    shadowRadius: rem(0.25),
  },
  texts: { flex: 1 },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
  title: { flex: 1, fontFamily: fontFaceMedium },
  amount: { flexShrink: 0, marginLeft: rem(0.5), maxWidth: '60%' },
  details: { flex: 1, marginRight: rem(0.5) },
  small: { color: secondaryText, fontSize: rem(0.75) },
  quiet: {},
  warning: { color: warningText },
  danger: { color: dangerText },
}))
