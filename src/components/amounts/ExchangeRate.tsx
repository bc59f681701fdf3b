import type { StyleProp, TextStyle } from 'react-native'

import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import { hasRates } from '../../state/selectors/rates'
import type { GuiCurrencyInfo } from '../../state/types/wallets'
import { FiatText } from '../themed/FiatText'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  primaryInfo: GuiCurrencyInfo
  secondaryInfo: GuiCurrencyInfo
  style?: StyleProp<TextStyle>
}

/** What one unit of a currency is worth: "1 mBTC = $ 50.00". */
export function ExchangeRate({ primaryInfo, secondaryInfo, style }: Props) {
  const { displayDenomination, exchangeCurrencyCode, exchangeDenomination } = primaryInfo
  const isLoading = !useSelector(hasRates)
  if (isLoading || displayDenomination.name === '' || secondaryInfo.displayDenomination.name === '') {
    return <ZelkText style={style}>{strings.drawer_exchange_rate_loading}</ZelkText>
  }
  return (
    <ZelkText style={style}>
      {`1 ${displayDenomination.name} = `}
      <FiatText
        cryptoCurrencyCode={exchangeCurrencyCode}
        cryptoExchangeMultiplier={exchangeDenomination.multiplier}
        isoFiatCurrencyCode={secondaryInfo.exchangeCurrencyCode}
        nativeCryptoAmount={displayDenomination.multiplier}
      />
    </ZelkText>
  )
}
