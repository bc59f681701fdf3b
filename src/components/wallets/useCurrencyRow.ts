/*
 * Gathers a row's raw values from the store in one selector and turns them into display texts
 * during render. The selector picks out just what the texts depend on, and the early returns leave
 * amounts empty when the balance is hidden or no rate is known.
 */
import { shallowEqual } from 'react-redux'

import { getRate } from './getRate'
import { convertNativeToExchange, zeroString } from '../../helpers/amounts'
import { lt, mul } from '../../helpers/arithmetic'
import { USD_FIAT } from '../../helpers/constants'
import { getYesterdayDateRoundDownHour } from '../../helpers/dates'
import { formatFiat, getDenomFromIsoCode, getFiatSymbol } from '../../helpers/fiat'
import { getCryptoAmount } from '../../helpers/getCryptoAmount'
import { getPluginId } from '../../helpers/specialCurrencyInfo'
import { useSelector } from '../../state/hooks'
import type { RootState } from '../../state/rootReducer'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'
import { findExchangeRate } from '../../state/selectors/rates'

const smallestFiat = '0.01'

/** What a row shows of a wallet's currency; nothing when the wallet is gone. Only changes of what it shows are drawn. */
export function useCurrencyRow(walletId: string, currencyCode: string) {
  // The selector builds a new object at each run; shallowEqual compares its fields, without which
  // every store change would redraw the row. New fields should be plain values or references that
  // stay the same.
  const values = useSelector((state) => selectValues(state, walletId, currencyCode), shallowEqual)
  if (values == null) return
  const { balance, display, exchange, fiat, isoFiat, name, rate, usdRate, yesterdayUsdRate } = values
  const fiatSymbol = getFiatSymbol(isoFiat)
  // Yesterday's price in dollars times today's dollar rate: 100 dollars at 0.9 gives 90. The
  // change therefore follows the currency and leaves out how the fiat itself moved against the
  // dollar.
  const yesterdayRate = yesterdayUsdRate == null || usdRate == null ? undefined : mul(yesterdayUsdRate, usdRate)
  const texts = { name, ...getRate(rate, yesterdayRate, fiatSymbol) }
  // Rate and change remain visible while the balance is hidden.
  if (balance == null) return { ...texts, cryptoAmount: '', fiatAmount: '' }
  const cryptoAmount = zeroString(balance) ? '0' : getCryptoAmount(balance, display, exchange, getDenomFromIsoCode(fiat), rate, { currencyCode })
  if (rate == null) return { ...texts, cryptoAmount, fiatAmount: '' }
  // With a multiplier of 100, a balance of 250 is 2.5, which at a rate of 4 is worth 10.
  const value = mul(convertNativeToExchange(exchange.multiplier)(balance), rate)
  // Anything under a cent is shown as a plain 0, so 0.004 doesn't look like a rounded amount.
  return { ...texts, cryptoAmount, fiatAmount: fiatSymbol + (lt(value, smallestFiat) ? '0' : formatFiat(value)) }
}

function selectValues(state: RootState, walletId: string, currencyCode: string) {
  const { exchangeRates, ui } = state
  const wallet = ui.wallets.byId[walletId]
  if (wallet == null) return
  const { isoFiatCurrencyCode: isoFiat, fiatCurrencyCode: fiat, name, nativeBalances, type } = wallet
  const pluginId = getPluginId(type)
  // A rate of zero is turned into undefined below, so the row shows no fiat amount instead of a
  // worth of 0.
  const rate = findExchangeRate(exchangeRates, currencyCode, isoFiat)
  return {
    name,
    fiat,
    isoFiat,
    // none while balances are hidden
    balance: ui.settings.isAccountBalanceVisible ? (nativeBalances[currencyCode] ?? '0') : undefined,
    display: getDisplayDenomination(state, pluginId, currencyCode),
    exchange: getExchangeDenomination(state, pluginId, currencyCode),
    rate: zeroString(rate) ? undefined : rate,
    usdRate: isoFiat === USD_FIAT ? '1' : findExchangeRate(exchangeRates, USD_FIAT, isoFiat),
    yesterdayUsdRate: findExchangeRate(exchangeRates, currencyCode, USD_FIAT, getYesterdayDateRoundDownHour()),
  }
}
