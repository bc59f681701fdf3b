import { View } from 'react-native'

import { useCurrencyRow } from './useCurrencyRow'
import { WalletProgressIcon } from './WalletProgressIcon'
import type { SidesInput } from '../../../ui-kit/sides'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { CardContent } from '../themed/CardContent'
import { ClickableRow } from '../themed/ClickableRow'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  currencyCode: string
  walletId: string
  gradient?: boolean
  paddingRem?: SidesInput
  /** Also what the currency is worth, and how that changed in a day. */
  showRate?: boolean
  walletName?: string
  longPressLabel?: string
  onLongPress?: () => void
  onPress?: () => void
}

/** A wallet's own currency or one of its tokens. */
export function WalletListCurrencyRow({ currencyCode, walletId, showRate = false, walletName, ...rest }: Props) {
  const styles = getStyles(useTheme())
  const row = useCurrencyRow(walletId, currencyCode)
  if (row == null) return null
  const rate = row.exchangeRateFiatSymbol + row.exchangeRateString + ' ' + row.differencePercentageString
  return (
    <ClickableRow highlight {...rest}>
      <CardContent
        image={<WalletProgressIcon currencyCode={currencyCode} walletId={walletId} />}
        subTitle={walletName ?? row.name}
        subValue={row.fiatAmount}
        title={
          <View style={styles.title}>
            <ZelkText style={styles.code}>{currencyCode}</ZelkText>
            {showRate ? <ZelkText style={[styles.rate, styles[row.differencePercentageStyle]]}>{rate}</ZelkText> : null}
          </View>
        }
        value={row.cryptoAmount}
      />
    </ClickableRow>
  )
}

const getStyles = cacheStyles(({ fontFaceMedium, negativeText, positiveText, rem, secondaryText }) => ({
  title: { alignItems: 'center', flex: 1, flexDirection: 'row' },
  code: { fontFamily: fontFaceMedium, maxWidth: '100%' },
  rate: { flexShrink: 1, marginLeft: rem(0.75) },
  Neutral: { color: secondaryText },
  Positive: { color: positiveText },
  Negative: { color: negativeText },
}))
