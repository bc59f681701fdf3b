/*
 * Works out the most that the chosen source wallet can send and dispatches it to the exchange
 * state. The work runs between START_CALC_MAX and SET_FROM_WALLET_MAX, and its result is dropped
 * once the account, the turn or the calculatingMax flag shows that nobody waits for it. A currency
 * marked noMaxSpend ends in an alert before any of this starts.
 */
import { sprintf } from 'sprintf-js'

import { showSystemAlert } from '../../../platform/systemAlert'
import { showError } from '../../components/themed/showError'
import { makeTurns } from '../../helpers/async'
import { describeShortage } from '../../helpers/describeShortage'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

const takeTurn = makeTurns()

/** Fills the source side with all that its wallet can send. */
export const exchangeMax = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { account, isHere } = holdAccount(getState)
  const { fromCurrencyCode, fromWalletId } = getState().cryptoExchange
  if (fromWalletId == null || fromCurrencyCode == null) return
  const wallet = account.currencyWallets[fromWalletId]
  const { displayName, pluginId } = wallet.currencyInfo
  const { dummyPublicAddress, noMaxSpend } = getSpecialCurrencyInfo(pluginId)
  if (noMaxSpend) {
    void showSystemAlert(strings.max_spend_unavailable_modal_title, sprintf(strings.max_spend_unavailable_modal_message, displayName))
    return
  }

  // Taken after the early returns, so a call that ends in the alert does not outdate a calculation
  // still running.
  const isNewest = takeTurn()
  dispatch({ type: 'START_CALC_MAX' })
  // Stays '0' when the calculation fails, so the closing dispatch still has an amount to carry.
  let nativeAmount = '0'
  let failure: unknown
  try {
    // The calculation needs a target before the user has given one, so the wallet's own address
    // serves where the currency has no dummy address.
    const publicAddress = dummyPublicAddress ?? (await wallet.getReceiveAddress()).publicAddress
    const networkFeeOption = fromCurrencyCode === 'BTC' ? 'high' : 'standard'
    nativeAmount = await wallet.getMaxSpendable({ networkFeeOption, currencyCode: fromCurrencyCode, spendTargets: [{ publicAddress }] })
  } catch (error) {
    failure = error
  }
  // whoever has typed or chosen another source meanwhile waits for nothing any more
  if (!isHere() || !isNewest() || !getState().cryptoExchange.calculatingMax) return
  if (failure != null) showError(describeShortage(failure, pluginId))
  dispatch({ type: 'SET_FROM_WALLET_MAX', data: nativeAmount })
}
