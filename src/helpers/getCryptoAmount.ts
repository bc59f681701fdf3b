import {
  convertNativeToDisplay,
  decimalOrZero,
  DEFAULT_TRUNCATE_PRECISION,
  maxPrimaryCurrencyConversionDecimals,
  precisionAdjust,
  truncateDecimals,
} from './amounts'
import { log10 } from './arithmetic'
import { formatNumber } from './numberFormat'
import type { ZelkDenomination } from '../../core-shim/types/currencyInfo'
import type { GuiWallet } from '../state/types/wallets'

/** A wallet's balance as its row shows it, to the places that matter at the present rate. */
export function getCryptoAmount(
  nativeBalance: string,
  displayDenomination: ZelkDenomination,
  exchangeDenomination: ZelkDenomination,
  fiatDenomination: ZelkDenomination,
  exchangeRate: string | number | undefined, // none when unknown or 0
  guiWallet: Pick<GuiWallet, 'currencyCode'>,
): string {
  const { multiplier, symbol } = displayDenomination
  const balance = toDisplay(nativeBalance, multiplier, guiWallet.currencyCode)
  let places = DEFAULT_TRUNCATE_PRECISION
  if (exchangeRate != null) {
    const adjustment = precisionAdjust({
      primaryExchangeMultiplier: exchangeDenomination.multiplier,
      secondaryExchangeMultiplier: fiatDenomination.multiplier,
      exchangeSecondaryToPrimaryRatio: exchangeRate,
    })
    places = maxPrimaryCurrencyConversionDecimals(log10(multiplier), adjustment)
  }
  const amount = formatNumber(decimalOrZero(truncateDecimals(balance, places), places))
  return symbol ? `${symbol} ${amount}` : amount
}

function toDisplay(nativeBalance: string, multiplier: string, currencyCode: string): string {
  try {
    return convertNativeToDisplay(multiplier)(nativeBalance)
  } catch (error) {
    const text = 'Cannot operate on base16 float values'
    if (!(error instanceof Error) || error.message !== text) throw new Error(String(error))
    throw new Error(`${text}: GuiWallet currency code - ${currencyCode}, balance - ${nativeBalance}, demonination multiplier: ${multiplier}`)
  }
}
