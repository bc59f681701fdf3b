import { getDisplayDenomination, getExchangeDenomination } from './denominations'
import { convertCurrency } from './rates'
import { convertNativeToDisplay, convertNativeToExchange } from '../../helpers/amounts'
import { add } from '../../helpers/arithmetic'
import { formatFiat, getFiatSymbol } from '../../helpers/fiat'
import { formatNumber } from '../../helpers/numberFormat'
import { getPluginId } from '../../helpers/specialCurrencyInfo'
import type { RootState } from '../rootReducer'

/** Numbers in the device's way. A part of the balance has a suffix of its own, as what is staked. */
export function getCryptoBalance(state: RootState, walletId: string, currencyCode: string, suffix = ''): string {
  const { nativeBalances, type } = state.ui.wallets.byId[walletId]
  const { multiplier } = getDisplayDenomination(state, getPluginId(type), currencyCode)
  return formatNumber(add(convertNativeToDisplay(multiplier)(nativeBalances[currencyCode + suffix] ?? '0'), '0'))
}

export function getFiatBalance(state: RootState, walletId: string, currencyCode: string, suffix = ''): string {
  const { fiatCurrencyCode, isoFiatCurrencyCode, nativeBalances, type } = state.ui.wallets.byId[walletId]
  const { multiplier } = getExchangeDenomination(state, getPluginId(type), currencyCode)
  const amount = convertNativeToExchange(multiplier)(nativeBalances[currencyCode + suffix] ?? '0')
  const value = convertCurrency(state, currencyCode, isoFiatCurrencyCode, amount)
  return `${getFiatSymbol(isoFiatCurrencyCode)}${formatFiat(value)} ${fiatCurrencyCode}`
}
