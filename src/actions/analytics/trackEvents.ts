/*
 * Thunks that add details from the state to an event before logEvent sends it. Both add the
 * account's referral; a conversion also has its amount turned into dollars first.
 */
import type { EventParams } from './logEvent'
import { logEvent } from './logEvent'
import { USD_FIAT } from '../../helpers/constants'
import type { GetState, ThunkAction } from '../../state/thunk'

/** Credits whoever brought the account here. */
function getAccountParams(getState: GetState): EventParams {
  const { creationDate, installerId } = getState().account.accountReferral
  // Gives both fields or neither. The month is the one in UTC: 2020-03-31T23:30Z gives 2020-03.
  return creationDate == null || installerId == null ? {} : { accountDate: creationDate.toISOString().slice(0, 7), installerId }
}

export const trackAccountEvent =
  (event: string, params: EventParams = {}): ThunkAction<Promise<void>> =>
  (dispatch, getState) =>
    logEvent(event, { ...params, ...getAccountParams(getState) })

interface Conversion {
  currencyCode: string
  exchangeAmount: number // in whole coins
  pluginId: string
  orderId?: string
}

/** Counts what a partner earned us. */
export const trackConversion =
  (event: string, { currencyCode, exchangeAmount, orderId, pluginId }: Conversion): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account } = getState().core
    // Read before the conversion is awaited, so the credit belongs to the account that the event
    // started in.
    const accountParams = getAccountParams(getState)
    const dollarValue = await account.rateCache.convertCurrency(currencyCode, USD_FIAT, exchangeAmount)
    // The coin's code is left out, as the amount is in dollars by now.
    await logEvent(event, { dollarValue, pluginId, orderId, ...accountParams })
  }
