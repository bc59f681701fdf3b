import { DECIMAL_PRECISION } from './amounts'
import { toFixed } from './arithmetic'
import { FIAT_PRECISION } from './constants'
import { FIAT_CODES_SYMBOLS, getSymbolFromCurrency } from './fiatSymbols'
import { formatNumber } from './numberFormat'
import { rememberByText } from './rememberByText'
import type { ZelkDenomination } from '../../core-shim/types/currencyInfo'

/** A fiat currency as if it were a unit of a wallet; takes "EUR", not "iso:EUR". */
export const getDenomFromIsoCode = rememberByText((code): ZelkDenomination & { symbol: string } =>
  code === 'BTC' ? { name: '', symbol: '', multiplier: '0' } : { name: code, symbol: getSymbolFromCurrency(code), multiplier: '100' },
)

/** "EUR" becomes "iso:EUR", as rates name it. */
export const fixFiatCurrencyCode = (code: string): string => (code === 'BTC' || code === 'ETH' || code.startsWith('iso:') ? code : `iso:${code}`)

export const getFiatSymbol: (code: string) => string = getSymbolFromCurrency

/** What something is worth, in whole cents. */
export const roundFiat = (amount: string | number): string => Number(amount).toFixed(FIAT_PRECISION)

/** The same as every scene shows it. What is cut instead makes 4.99 of typed 5 dollars. */
export const formatFiat = (amount: string | number): string => formatNumber(roundFiat(amount))

/** The size of a fiat amount, rounded: signs are the caller's. */
export function displayFiatAmount(amount?: number, precision = 2, noGrouping = true): string {
  if (!amount) return formatNumber('0', { toFixed: precision })
  return formatNumber(toFixed(Math.abs(amount).toFixed(precision), 2, precision), { noGrouping })
}

/** With `autoPrecision`, small amounts get more places, so that something of them is seen. */
export function formatFiatString(options: {
  fiatAmount: string | number
  minPrecision?: string | number
  autoPrecision?: boolean
  noGrouping?: boolean
}): string {
  const { minPrecision = 2, autoPrecision = false, noGrouping = true } = options
  const amount = Number(String(options.fiatAmount).replace(',', '.'))
  let precision = Math.trunc(Number(minPrecision))
  for (let rest = amount; autoPrecision && rest > 0 && rest <= 0.1 && precision < DECIMAL_PRECISION; rest *= 10) precision++
  return displayFiatAmount(amount, precision, noGrouping)
}

/** The rows of a fiat picker. */
export function getSupportedFiats(firstCode?: string): Array<{ label: string; value: string }> {
  const codes = Object.keys(FIAT_CODES_SYMBOLS)
  const ordered = firstCode != null && codes.includes(firstCode) ? [firstCode, ...codes.filter((code) => code !== firstCode)] : codes
  return ordered.map((code) => ({ label: `${code} - ${FIAT_CODES_SYMBOLS[code]}`, value: code }))
}
