/*
 * Builds the balance line of one wallet and currency from the state alone, without asking the
 * wallet to do anything. The same native balance is converted twice: into the user's display unit
 * for the crypto text, and into the exchange unit for the fiat value.
 */
import { sprintf } from 'sprintf-js'

import { convertNativeToDisplay, convertNativeToExchange, decimalOrZero, DEFAULT_TRUNCATE_PRECISION } from '../../helpers/amounts'
import { toFixed } from '../../helpers/arithmetic'
import { formatFiat, getDenomFromIsoCode } from '../../helpers/fiat'
import { formatNumber } from '../../helpers/numberFormat'
import { getWalletFiat } from '../../helpers/wallets'
import { strings } from '../../locales/strings'
import type { RootState } from '../../state/rootReducer'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'
import { convertCurrency } from '../../state/selectors/rates'

/** What a wallet has of a currency: "Balance: 1.5 BTC ($ 60,000.00)". */
export function getBalanceMessage(state: RootState, walletId: string, currencyCode: string): string {
  // The id must belong to a wallet that is present, since its fields are read at once.
  // selectWalletForExchange checks this before it calls.
  const wallet = state.core.account.currencyWallets[walletId]
  const { pluginId } = wallet.currencyInfo
  const { fiatCurrencyCode, isoFiatCurrencyCode } = getWalletFiat(wallet)
  // A currency without a balance entry reads as zero.
  const balance = wallet.balances[currencyCode] ?? '0'
  const display = getDisplayDenomination(state, pluginId, currencyCode)
  const exchange = getExchangeDenomination(state, pluginId, currencyCode)

  const amount = toFixed(convertNativeToDisplay(display.multiplier)(balance), 0, DEFAULT_TRUNCATE_PRECISION)
  const cryptoText = formatNumber(decimalOrZero(amount, DEFAULT_TRUNCATE_PRECISION))
  // Starts again from the native balance and not from `amount`, so limiting the decimals of the
  // crypto text does not change the fiat value.
  const fiatText = formatFiat(convertCurrency(state, currencyCode, isoFiatCurrencyCode, convertNativeToExchange(exchange.multiplier)(balance)))
  return sprintf(strings.request_balance, `${cryptoText} ${display.name} (${getDenomFromIsoCode(fiatCurrencyCode).symbol} ${fiatText})`)
}
