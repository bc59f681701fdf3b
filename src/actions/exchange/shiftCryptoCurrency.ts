/*
 * Carries an approved quote through to the success scene and the wallet's history. Checks come
 * first, then the pending flag is set, and quote.approve() is the step that decides between
 * failure and success. After it come the saved transaction, the change of scene, the reset of the
 * form and the statistics, in that order. The account is checked again after the waits, because
 * the user may have left it meanwhile.
 */
import { exchangeTimerExpired } from './quotes'
import { updateSwapCount } from './updateSwapCount'
import { showError, showWarning } from '../../components/themed/showError'
import { OWN_TRANSFER } from '../../helpers/constants'
import { strings } from '../../locales/strings'
import { findScene } from '../../navigation/Actions'
import { EXCHANGE_QUOTE_SCENE, EXCHANGE_SUCCESS_SCENE } from '../../navigation/sceneKeys'
import { isAskedBy } from '../../state/cryptoExchange'
import { holdAccount } from '../../state/holdAccount'
import { tellUser } from '../../state/tellUser'
import type { ThunkAction } from '../../state/thunk'
import type { GuiSwapInfo } from '../../state/types/exchange'
import { logEvent } from '../analytics/logEvent'
import { trackConversion } from '../analytics/trackEvents'

/** How the exchange shows in the history. */
function describe({ quote, request }: GuiSwapInfo, providerName: string) {
  // A transfer between own wallets is named after the target wallet, as in "transfer:BTC", the
  // joining word and "Savings". An exchange takes the provider's name and ends its category with
  // the target currency code.
  const { fromCurrencyCode, toCurrencyCode, toWallet } = request
  const isTransfer = quote.pluginId === OWN_TRANSFER
  const target = isTransfer ? (toWallet.name ?? '') : toCurrencyCode
  return {
    name: isTransfer ? target : providerName,
    category: `${isTransfer ? 'transfer' : 'exchange'}:${fromCurrencyCode} ${strings.word_to_in_convert_from_to_string} ${target}`,
  }
}

/** Makes the exchange that a quote offers. Once the money is out, later failures are warnings. */
export const shiftCryptoCurrency =
  (swapInfo: GuiSwapInfo, onApprove: () => void): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const { quote, request } = swapInfo
    const quoteScene = findScene(EXCHANGE_QUOTE_SCENE)
    // Ignores a second approval while the first is pending, and one for a quote that is no longer
    // in front.
    if (getState().cryptoExchange.shiftPendingTransaction || !quoteScene?.isInFront()) return
    // Must come before the pending flag is set, since exchangeTimerExpired does nothing while a
    // payment is pending.
    if (quote.expirationDate != null && quote.expirationDate.valueOf() <= Date.now()) return await dispatch(exchangeTimerExpired(swapInfo, onApprove))

    dispatch({ type: 'START_SHIFT_TRANSACTION' })
    void logEvent('SwapStart')
    let result: Awaited<ReturnType<typeof quote.approve>>
    try {
      result = await quote.approve()
    } catch (error) {
      console.log(String(error))
      void logEvent('SwapFailed')
      dispatch(tellUser(account, () => showError(`${strings.exchange_failed}. ${error instanceof Error ? error.message : String(error)}`)))
      // The flag is lowered only for the account that raised it; the state may belong to another
      // by now.
      if (isHere()) dispatch({ type: 'DONE_SHIFT_TRANSACTION' })
      return
    }

    const { orderId, transaction } = result
    // Has its own try, because the exchange is already approved here: a failed save must not be
    // reported as a failed exchange, nor stop the steps below.
    try {
      await request.fromWallet.saveTx(transaction)
      const metadata = describe(swapInfo, account.swapConfig[quote.pluginId].swapInfo.displayName)
      await request.fromWallet.saveTxMetadata(transaction.txid, transaction.currencyCode, metadata)
    } catch (error) {
      if (isHere()) showWarning(error)
    }
    if (!isHere()) return
    // isPaying in quotes looks at both the pending flag and the success scene, so the flag is
    // lowered only after the scene has been asked to change.
    quoteScene.giveWay(EXCHANGE_SUCCESS_SCENE)
    dispatch({ type: 'DONE_SHIFT_TRANSACTION' })
    // another payment may have filled the form for the next exchange
    if (isAskedBy(getState().cryptoExchange, request)) {
      dispatch({ type: 'SHIFT_COMPLETE' })
      onApprove()
    }
    // Not awaited, so a slow count holds up neither the tracking nor the end of this action.
    void updateSwapCount(account)
    try {
      const exchangeAmount = Number(await request.toWallet.nativeToDenomination(quote.toNativeAmount, request.toCurrencyCode))
      void dispatch(trackConversion('SwapSuccess', { pluginId: quote.pluginId, currencyCode: request.toCurrencyCode, exchangeAmount, orderId }))
    } catch (error) {
      console.log(String(error)) // only a figure is missing
    }
  }
