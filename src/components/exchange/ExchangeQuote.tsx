import { View } from 'react-native'

import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { Card } from '../themed/Card'
import { CardContent } from '../themed/CardContent'
import { CurrencyIcon } from '../themed/CurrencyIcon'
import { DataRow } from '../themed/DataRow'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  walletIcon?: string
  currency: string
  cryptoAmount: string
  currencyCode: string
  walletName: string
  fiatCurrencyAmount: string
  fiatCurrencyCode: string
  /** The source side: network fee and total follow. */
  isTop?: boolean
  miningFee?: string
  total?: string
}

/** One side of a quote. */
export function ExchangeQuote(props: Props) {
  const { currency, cryptoAmount, currencyCode, fiatCurrencyAmount, fiatCurrencyCode, isTop = false, miningFee, total, walletIcon, walletName } = props
  const theme = useTheme()
  const styles = getStyles(theme)
  const bold = (text: string) => <ZelkText style={styles.bold}>{text}</ZelkText>
  return (
    <Card>
      <CardContent
        image={
          <View style={styles.icon}>
            <CurrencyIcon currencyCode={currencyCode} size={theme.rem(2)} uri={walletIcon} />
          </View>
        }
        subTitle={walletName}
        subValue={`${fiatCurrencyAmount} ${fiatCurrencyCode}`}
        title={currency}
        value={`${cryptoAmount} ${currencyCode}`}
      />
      {isTop ? (
        <>
          <DataRow label={bold(strings.mining_fee)} marginRem={[1, 0, 0]} value={bold(miningFee || '0')} />
          <DataRow label={bold(strings.string_total_amount)} value={bold(`${total || fiatCurrencyAmount} ${fiatCurrencyCode}`)} />
        </>
      ) : null}
    </Card>
  )
}

const getStyles = cacheStyles(({ fontFaceBold, rem }) => ({
  icon: { marginRight: rem(0.75) },
  bold: { fontFamily: fontFaceBold, fontSize: rem(0.75) },
}))
