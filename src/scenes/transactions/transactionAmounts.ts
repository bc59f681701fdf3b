import { sprintf } from 'sprintf-js'

import type { ZelkDenomination } from '../../../core-shim/types/currencyInfo'
import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import { convertNativeToDisplay, truncateDecimals } from '../../helpers/amounts'
import { abs, div, gt, lt, mul, sub, toFixed } from '../../helpers/arithmetic'
import { displayFiatAmount } from '../../helpers/fiat'
import { isSentTransaction } from '../../helpers/transactions'
import { strings } from '../../locales/strings'

/** What is typed or shown the device's way, as a decimal text. */
export const readFiatAmount = (text: string): string => text.replace(',', '.')

/** The amount that changed hands, and the fee beside it. Tokens pass no symbol: their unit's name says what they are. */
export function getCryptoAmount({ nativeAmount, networkFee }: ZelkTransaction, { multiplier, name }: ZelkDenomination, symbol: string): string {
  const convert = convertNativeToDisplay(multiplier)
  const amount = convert(abs(nativeAmount))
  if (!isSentTransaction({ nativeAmount }) || !networkFee) return `${symbol} ${amount}`
  const fee = convert(networkFee)
  const shortFee = abs(truncateDecimals(fee))
  const feeText =
    symbol === ''
      ? sprintf(strings.fragment_tx_detail_mining_fee_with_denom, shortFee, name)
      : sprintf(strings.fragment_tx_detail_mining_fee_with_symbol, shortFee)
  return `${symbol} ${sub(amount, fee)} (${feeText})`
}

/** Today's value, and how far that is from what the payment was worth. */
export function getCurrentFiat(currentAmount: string, amountFiat: string): { amount: string; percentage: string; isLess: boolean } {
  const then = readFiatAmount(amountFiat)
  const difference = sub(toFixed(currentAmount, 2), then)
  const percentage = gt(then, '0') ? mul(div(difference, then, 4), '100') : '0'
  return { amount: displayFiatAmount(Number(currentAmount)), percentage: toFixed(abs(percentage), 2), isLess: lt(difference, '0') }
}
