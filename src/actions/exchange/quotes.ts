import { fetchSwapInfo } from './fetchSwapInfo'
import { offerFeeCurrency } from './offerFeeCurrency'
import { processSwapQuoteError } from './processSwapQuoteError'
import type { ZelkSwapRequest } from '../../../core-shim/types/swap'
import { makeTurns } from '../../helpers/async'
import { Actions, findScene } from '../../navigation/Actions'
import { EXCHANGE_QUOTE_PROCESSING_SCENE, EXCHANGE_QUOTE_SCENE, EXCHANGE_SUCCESS_SCENE, SEND } from '../../navigation/sceneKeys'
import { isAskedBy } from '../../state/cryptoExchange'
import { holdAccount } from '../../state/holdAccount'
import type { GetState, ThunkAction } from '../../state/thunk'
import type { GuiSwapInfo } from '../../state/types/exchange'

interface QuoteQuestion {
  whichWallet: 'from' | 'to'
  primaryNativeAmount: string
}

/** A payment that is being written may lie under a scene of its own. */
const isPaying = (getState: GetState) =>
  getState().cryptoExchange.shiftPendingTransaction || findScene(SEND) != null || findScene(EXCHANGE_SUCCESS_SCENE)?.isInFront() === true

const takeTurn = makeTurns()

/** Asks for a quote while the waiting scene shows. The quote opens even if the user has left that one, but never over a payment. */
const askForQuote =
  (request: ZelkSwapRequest, onApprove: () => void, isRenewal: boolean): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    const waiting = findScene(EXCHANGE_QUOTE_PROCESSING_SCENE)
    const isLastQuestion = takeTurn()
    const isNewest = () => isHere() && isLastQuestion()
    try {
      const swapInfo = await fetchSwapInfo(getState(), request)
      if (!isNewest() || isPaying(getState)) {
        waiting?.close()
        await swapInfo.quote.close()
        return
      }
      if (waiting?.isInFront()) waiting.giveWay(EXCHANGE_QUOTE_SCENE, { swapInfo, onApprove })
      else {
        waiting?.close()
        Actions.push(EXCHANGE_QUOTE_SCENE, { swapInfo, onApprove })
      }
      dispatch({ type: 'UPDATE_SWAP_QUOTE', data: swapInfo })
    } catch (error) {
      const isWatched = waiting?.isInFront() ?? false
      waiting?.close()
      if (!isNewest()) return
      if (isWatched && !isRenewal && (await dispatch(offerFeeCurrency(error, request.fromWallet.id, request.fromCurrencyCode))) === 'buy') return
      if (isNewest() && isAskedBy(getState().cryptoExchange, request)) dispatch(processSwapQuoteError(error))
    }
  }

/** What the exchange form asks for. `onApprove` empties it after the exchange. */
export const getQuoteForTransaction =
  ({ whichWallet, primaryNativeAmount }: QuoteQuestion, onApprove: () => void): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { core, cryptoExchange } = getState()
    const { fromCurrencyCode, fromWalletId, toCurrencyCode, toWalletId } = cryptoExchange
    const { [fromWalletId ?? '']: fromWallet, [toWalletId ?? '']: toWallet } = core.account.currencyWallets
    if (fromWallet == null || toWallet == null || fromCurrencyCode == null || toCurrencyCode == null) return
    Actions.push(EXCHANGE_QUOTE_PROCESSING_SCENE)
    const request = { fromWallet, toWallet, fromCurrencyCode, toCurrencyCode, nativeAmount: primaryNativeAmount, quoteFor: whichWallet }
    await dispatch(askForQuote(request, onApprove, false))
  }

/** Asks again for what a quote was for, when it has expired or its provider is refused. Only the quote in front is renewed. */
export const exchangeTimerExpired =
  ({ request }: GuiSwapInfo, onApprove: () => void): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const quoteScene = findScene(EXCHANGE_QUOTE_SCENE)
    if (!quoteScene?.isInFront() || getState().cryptoExchange.shiftPendingTransaction) return
    quoteScene.replace(EXCHANGE_QUOTE_PROCESSING_SCENE)
    await dispatch(askForQuote(request, onApprove, true))
  }
