/*
 * Draws a centred row that says what one display unit of the selected currency is worth in the
 * wallet's fiat currency. The wallets, the currency code and both denominations come from the
 * store, so the row follows a change of selection by itself. Until there are a wallet and rates, a
 * loading text stands in its place. The display denomination gives the name and the amount, the
 * exchange denomination the scale in which FiatText prices it.
 */
import { View } from 'react-native'

import { emptyZelkDenomination } from '../../helpers/denominations'
import { getCurrencyIcon } from '../../helpers/getCurrencyIcon'
import { getWalletFiat } from '../../helpers/wallets'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import type { RootState } from '../../state/rootReducer'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'
import { hasRates } from '../../state/selectors/rates'
import { getSelectedCurrencyWallet, getSelectedWallet } from '../../state/selectors/wallets'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { CurrencyIcon } from '../themed/CurrencyIcon'
import { FiatText } from '../themed/FiatText'
import { ZelkText } from '../themed/ZelkText'

/** What one unit of the selected currency is worth. */
export function ExchangeRateRow() {
  const theme = useTheme()
  const styles = getStyles(theme)
  const wallet = useSelector(getSelectedCurrencyWallet)
  const guiWallet = useSelector(getSelectedWallet)
  const currencyCode = useSelector((state) => state.ui.wallets.selectedCurrencyCode)
  // Builds a selector for either denomination. Without both wallets it yields the shared empty
  // denomination, so the hooks below can run on each render, ahead of the early return.
  const denominationBy = (select: typeof getDisplayDenomination) => (state: RootState) =>
    wallet == null || guiWallet == null ? emptyZelkDenomination : select(state, wallet.currencyInfo.pluginId, currencyCode)
  const display = useSelector(denominationBy(getDisplayDenomination))
  const exchange = useSelector(denominationBy(getExchangeDenomination))

  const isLoading = !useSelector(hasRates)

  if (wallet == null || isLoading) return <ZelkText style={styles.loading}>{strings.exchange_rate_loading_singular}</ZelkText>
  // No match means the code is none of the wallet's tokens; the icon is then looked up by plugin
  // id alone.
  const token = guiWallet?.metaTokens.find((metaToken) => metaToken.currencyCode === currencyCode)
  // Both multipliers count native units: with 100000 for display and 100000000 for exchange, the
  // row prices 100000 / 100000000 = 0.001 of the exchange unit.
  return (
    <View style={styles.row}>
      {guiWallet == null ? null : (
        <CurrencyIcon currencyCode={currencyCode} size={theme.rem(1)} uri={getCurrencyIcon(wallet.currencyInfo.pluginId, token?.contractAddress).symbolImage} />
      )}
      <ZelkText style={styles.text}>
        {`1 ${display.name} = `}
        <FiatText
          appendFiatCurrencyCode
          autoPrecision
          cryptoCurrencyCode={currencyCode}
          cryptoExchangeMultiplier={exchange.multiplier}
          isoFiatCurrencyCode={getWalletFiat(wallet).isoFiatCurrencyCode}
          nativeCryptoAmount={display.multiplier}
        />
      </ZelkText>
    </View>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  loading: { textAlign: 'center' },
  text: { flexShrink: 1, marginLeft: rem(0.5) },
}))
