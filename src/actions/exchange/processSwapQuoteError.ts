/*
 * Sorts the error of a failed quote into one of two actions: a shortage of funds has its own, and
 * the rest carry a text made by explain(). The currencies named in that text come from the
 * exchange form as it stands now, not from the failed request, so askForQuote first checks that
 * the form still matches.
 */
import { sprintf } from 'sprintf-js'

import {
  asMaybeInsufficientFundsError,
  asMaybeSwapAboveLimitError,
  asMaybeSwapBelowLimitError,
  asMaybeSwapCurrencyError,
  asMaybeSwapPermissionError,
} from '../../../core-shim/types/errors'
import { convertNativeToDisplay } from '../../helpers/amounts'
import { formatNumber } from '../../helpers/numberFormat'
import { strings } from '../../locales/strings'
import { getDisplayDenomination } from '../../state/selectors/denominations'
import type { ThunkAction } from '../../state/thunk'

/** Tells the exchange scene why there is no quote. */
export const processSwapQuoteError =
  (error: unknown): ThunkAction<void> =>
  (dispatch, getState) => {
    const state = getState()
    const { fromCurrencyCode, fromWalletId, toCurrencyCode } = state.cryptoExchange
    const wallet = state.core.account.currencyWallets[fromWalletId ?? ''] // another tab may archive it
    if (wallet == null || fromCurrencyCode == null || toCurrencyCode == null) return
    const { pluginId } = wallet.currencyInfo

    function writeLimit(text: string, nativeLimit: string): string {
      // The limit is written in the source currency's display unit: with a multiplier of 100000, a
      // native 250000 reads 2.5. The check above has ruled out null, but TypeScript does not carry
      // that into a function declaration, hence the `!`.
      const { multiplier, name } = getDisplayDenomination(state, pluginId, fromCurrencyCode!)
      return sprintf(text, formatNumber(convertNativeToDisplay(multiplier)(nativeLimit)), name)
    }
    function explain(): string {
      const above = asMaybeSwapAboveLimitError(error)
      if (above != null) return writeLimit(strings.amount_above_limit, above.nativeMax)
      const below = asMaybeSwapBelowLimitError(error)
      if (below != null) return writeLimit(strings.amount_below_limit, below.nativeMin)
      if (asMaybeSwapCurrencyError(error) != null) return sprintf(strings.ss_unable, fromCurrencyCode, toCurrencyCode)
      // A permission error with another reason falls through to its own message.
      if (asMaybeSwapPermissionError(error)?.reason === 'geoRestriction') return strings.ss_geolock
      return error instanceof Error ? error.message : String(error)
    }
    // A shortage is recognised by its type or by its bare message, and explain() does not run for
    // it.
    const isShortOfFunds = asMaybeInsufficientFundsError(error) != null || (error instanceof Error && error.message === 'InsufficientFundsError')
    dispatch(isShortOfFunds ? { type: 'RECEIVED_INSUFFICIENT_FUNDS_ERROR' } : { type: 'GENERIC_SHAPE_SHIFT_ERROR', data: explain() })
  }
