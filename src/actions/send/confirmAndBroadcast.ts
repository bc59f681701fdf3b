import { confirmFee } from './confirmFee'
import { makeTransaction } from './sendConfirmationUpdateTx'
import { tellFailure } from './tellFailure'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { asMaybePaymentRefusedError } from '../../../core-shim/types/errors'
import type { ZelkMetadata, ZelkTransaction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { keepRequestPayment } from '../../helpers/fio/paidRequests'
import type { RootState } from '../../state/rootReducer'
import type { ThunkAction } from '../../state/thunk'
import type { GuiMakeSpendInfo } from '../../state/types/GuiMakeSpendInfo'
import { refusePin } from '../account/refusePin'
import { describeRequestPayment } from '../fio/recordPayment'

/** All that a confirmed payment needs. Once its scene has closed, the store holds the next one. */
export interface ConfirmedPayment {
  account: ZelkAccount
  wallet: ZelkCurrencyWallet
  transaction: ZelkTransaction
  metadata: ZelkMetadata
  request: GuiMakeSpendInfo
  memo?: string
  /** Where it is needed. */
  pin?: string
  /** Whether its sender is still logged in. */
  isHere: () => boolean
  /** Whether the store still holds it. */
  isShown: () => boolean
  /** Asked after every wait until the money is out. */
  isWanted: () => boolean
  /** As it was at the slide: a logout takes the rates away. */
  state: RootState
}

/** Asks whatever has to be asked, and lets the money out. Resolves nothing when it stays. */
export const confirmAndBroadcast =
  (payment: ConfirmedPayment): ThunkAction<Promise<ZelkTransaction | undefined>> =>
  async (dispatch) => {
    const { account, isHere, isShown, isWanted, memo, metadata, pin, state, transaction, wallet } = payment
    const { alternateBroadcast, beforeTransaction, fioPendingRequest: fioRequest } = payment.request
    let isOnItsWay = false
    try {
      try {
        // after a lost answer the payment may be out already, and have closed the request itself
        if (fioRequest == null || !state.ui.scenes.sendConfirmation.isUnanswered) await beforeTransaction?.()
      } catch (error) {
        console.log(`Payment given up: ${String(error)}`)
        return
      }
      if (!isWanted()) return

      const isConfirmed = await confirmFee(state, wallet, transaction, isHere)
      if (!isWanted()) return
      if (!isConfirmed) {
        const error = new Error('transactionCancelled')
        if (isShown()) dispatch({ type: 'UI/SEND_CONFIRMATION/UPDATE_TRANSACTION', data: { error, forceUpdateGui: true, transaction } })
        return
      }
      const refusal = pin == null ? undefined : await refusePin(account, pin)
      if (refusal != null) {
        if (isHere()) dispatch({ type: 'UI/SEND_CONFIRMATION/PIN_REFUSED', data: { lockedUntil: refusal.lockedUntil } })
        throw new Error(refusal.message)
      }

      const signed = await wallet.signTx({ ...transaction, metadata })
      if (fioRequest != null) await keepRequestPayment(account, describeRequestPayment(fioRequest, wallet.id, signed.txid, memo))
      if (!isWanted()) return // what shows by now is not what was confirmed
      isOnItsWay = true
      return await (alternateBroadcast == null ? wallet.broadcastTx(signed) : alternateBroadcast(signed))
    } catch (error) {
      dispatch(tellFailure(account, error, transaction))
      if (!isHere() || !isOnItsWay || !isShown()) return
      if (asMaybePaymentRefusedError(error) == null) dispatch({ type: 'UI/SEND_CONFIRMATION/UNANSWERED' })
      else await dispatch(makeTransaction(wallet, false))
    }
  }
