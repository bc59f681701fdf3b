/*
 * Turns two decimal strings into the texts and style of a rate and its change in percent. The
 * arithmetic stays on strings throughout, and cases without a usable rate leave early with empty
 * texts.
 */
import { zeroString } from '../../helpers/amounts'
import { abs, div, gte, mul, round, sub } from '../../helpers/arithmetic'
import { formatNumber } from '../../helpers/numberFormat'

interface Rate {
  exchangeRateFiatSymbol: string
  exchangeRateString: string
  differencePercentageString: string
  differencePercentageStyle: 'Positive' | 'Negative' | 'Neutral'
}

/** Today's rate in words, and its change since yesterday's. A rate of 0 is none. */
export function getRate(exchangeRate: string | undefined, yesterdayRate: string | undefined, walletFiatSymbol: string): Rate {
  if (exchangeRate == null || zeroString(exchangeRate)) {
    return { exchangeRateFiatSymbol: '', exchangeRateString: '', differencePercentageString: '', differencePercentageStyle: 'Neutral' }
  }
  // From 1000 up the decimals are dropped; below that two are kept, so 999.5 keeps its fraction
  // and 1234.56 doesn't.
  const rate = {
    exchangeRateFiatSymbol: `${walletFiatSymbol} `,
    exchangeRateString: formatNumber(round(exchangeRate, gte(exchangeRate, '1000') ? 0 : 2)),
  }
  // A zero here would be the divisor below. Today's rate is still returned, without a change.
  if (yesterdayRate == null || zeroString(yesterdayRate)) return { ...rate, differencePercentageString: '', differencePercentageStyle: 'Neutral' }

  // From 100 to 105 the quotient is 0.05 and the change 5; from 100 to 95 it is -5.
  const change = mul(div(sub(exchangeRate, yesterdayRate), yesterdayRate, 3), '100')
  if (zeroString(change)) return { ...rate, differencePercentageString: `${formatNumber('0.00')}%`, differencePercentageStyle: 'Neutral' }
  const isLess = change.startsWith('-')
  // The sign is taken off before formatting and put back by hand, so that gains get a visible
  // plus.
  return {
    ...rate,
    differencePercentageString: `${isLess ? '-' : '+'}${formatNumber(abs(change))}%`,
    differencePercentageStyle: isLess ? 'Negative' : 'Positive',
  }
}
