import { sprintf } from 'sprintf-js'

import type { ZelkDenomination } from '../../../core-shim/types/currencyInfo'
import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import { convertNativeToDisplay, truncateDecimals, zeroString } from '../../helpers/amounts'
import { abs, div, lt, mul, sub } from '../../helpers/arithmetic'
import { displayFiatAmount, roundFiat } from '../../helpers/fiat'
import { formatNumber } from '../../helpers/numberFormat'
import { isSentTransaction } from '../../helpers/transactions'
import { strings } from '../../locales/strings'

/** The amount that changed hands, and the fee beside it. Tokens pass no symbol: their unit's name says what they are. */
export function getAmountWithFee({ nativeAmount, networkFee }: ZelkTransaction, { multiplier, name }: ZelkDenomination, symbol: string): string {
  const convert = convertNativeToDisplay(multiplier)
  const amount = convert(abs(nativeAmount))
  if (!isSentTransaction({ nativeAmount }) || zeroString(networkFee)) return `${symbol} ${formatNumber(amount)}`
  const fee = convert(networkFee)
  const shortFee = formatNumber(abs(truncateDecimals(fee)))
  const feeText =
    symbol === ''
      ? sprintf(strings.fragment_tx_detail_mining_fee_with_denom, shortFee, name)
      : sprintf(strings.fragment_tx_detail_mining_fee_with_symbol, shortFee)
  return `${symbol} ${formatNumber(sub(amount, fee))} (${feeText})`
}

/** Today's value, and how far that is from what the payment was worth. Both count in cents, as they show. */
export function getCurrentFiat(currentAmount: string, amountFiat: number): { amount: string; percentage: string; isLess: boolean } {
  const now = roundFiat(currentAmount)
  const then = roundFiat(amountFiat)
  const difference = sub(now, then)
  const percentage = zeroString(then) ? '0' : mul(div(difference, then, 4), '100')
  return { amount: displayFiatAmount(Number(now)), percentage: formatNumber(abs(percentage), { toFixed: 2 }), isLess: lt(difference, '0') }
}
