import { makeTransaction } from './sendConfirmationUpdateTx'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { makeTurns, snooze } from '../../helpers/async'
import { holdAccount } from '../../state/holdAccount'
import { isTransactionAwaited } from '../../state/selectors/sendConfirmation'
import type { ThunkAction } from '../../state/thunk'

const pause = 250
const takeTurn = makeTurns()

/**
 * Has the open payment made anew, since its wallet or the network has changed. Slider, fee and error stay until the answer has come,
 * and amounts as they are. What is being sent stays, too: if it doesn't go out, it is made anew afterwards.
 */
export const refreshTransaction =
  (wallet: ZelkCurrencyWallet): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const isNewest = takeTurn() // while one waits, the next one takes its place
    const { isHere } = holdAccount(getState)
    const getPayment = () => getState().ui.scenes.sendConfirmation
    const { spendInfo } = getPayment()
    // a changed payment has been asked for anew
    const isWanted = () => isHere() && isNewest() && spendInfo != null && getPayment().spendInfo === spendInfo
    while (isWanted()) {
      if (getPayment().pending || isTransactionAwaited(getPayment())) {
        await snooze(pause)
        continue
      }
      const { error, isUnanswered, question, transaction } = getPayment()
      const isOut = isUnanswered || (transaction?.signedTx ?? '') !== ''
      if (isOut || (transaction == null && error == null)) return
      await dispatch(makeTransaction(wallet, false))
      if (getPayment().question === question) return // else the answer didn't count
    }
  }
