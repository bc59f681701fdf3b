import { sprintf } from 'sprintf-js'

import { askToSkipRecord } from './askToSkipRecord'
import { composeMetadata } from './composeMetadata'
import { confirmFee } from './confirmFee'
import { makeTransaction } from './sendConfirmationUpdateTx'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { asMaybePaymentRefusedError } from '../../../core-shim/types/errors'
import type { ZelkMetadata, ZelkTransaction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { playSendSound } from '../../../platform/sounds'
import { showSystemAlert } from '../../../platform/systemAlert'
import { showWarning } from '../../components/themed/showError'
import { keepRequestPayment } from '../../helpers/fio/paidRequests'
import { strings } from '../../locales/strings'
import { findScene } from '../../navigation/Actions'
import { SEND, TRANSACTION_DETAILS } from '../../navigation/sceneKeys'
import { holdAccount } from '../../state/holdAccount'
import type { RootState } from '../../state/rootReducer'
import { getAuthRequired } from '../../state/selectors/sendConfirmation'
import { tellUser } from '../../state/tellUser'
import type { ThunkAction } from '../../state/thunk'
import type { FioSender } from '../../state/types/fio'
import type { GuiMakeSpendInfo } from '../../state/types/GuiMakeSpendInfo'
import { refusePin } from '../account/refusePin'
import { describeRequestPayment, recordPayment } from '../fio/recordPayment'
import { refreshSpendingLimit } from '../settings/refreshSpendingLimit'

const eosErrors: { [name: string]: string | undefined } = {
  ErrorEosInsufficientCpu: strings.send_confirmation_eos_error_cpu,
  ErrorEosInsufficientNet: strings.send_confirmation_eos_error_net,
  ErrorEosInsufficientRam: strings.send_confirmation_eos_error_ram,
}

/** A FIO address stays with its owner once it has been part of a request or a recorded payment. */
function isTiedName({ otherParams }: ZelkTransaction, error: Error & { json?: { code?: number; error?: { code?: number } } }): boolean {
  return otherParams.action?.name === 'transferFioAddress' && error.json?.code === 500 && error.json.error?.code === 3050003
}

function tellFailure(account: ZelkAccount, error: unknown, transaction: ZelkTransaction): ThunkAction<void> {
  const failure = error instanceof Error ? error : new Error(String(error))
  const { message, name } = failure
  console.log(`Payment failed: ${name}: ${message}`)
  const special = isTiedName(transaction, failure) ? strings.transfer_fio_address_exception : eosErrors[name]
  const text = special ?? sprintf(strings.transaction_failure_message, message.replace(/\.$/, ''))
  return tellUser(account, () => void showSystemAlert(strings.transaction_failure, text))
}

/** All that a confirmed payment needs. Once its scene has closed, the store holds the next one. */
interface ConfirmedPayment {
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
const confirmAndBroadcast =
  (payment: ConfirmedPayment): ThunkAction<Promise<ZelkTransaction | undefined>> =>
  async (dispatch) => {
    const { account, isHere, isShown, isWanted, memo, metadata, pin, state, transaction, wallet } = payment
    const { alternateBroadcast, beforeTransaction, fioPendingRequest: fioRequest } = payment.request
    let isOnItsWay = false
    try {
      try {
        // what may be out already may have closed the request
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

/** Sends what the send scene shows, and tells the payee of `fioSender`. Once the money is out, later failures are warnings. */
export const signBroadcastAndSave =
  (fioSender?: FioSender, walletId?: string, currencyCode?: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const sendScene = findScene(SEND)
    const state = getState()
    const { selectedCurrencyCode, selectedWalletId } = state.ui.wallets
    const id = walletId ?? selectedWalletId
    const wallet = account.currencyWallets[id]
    const { authRequired, guiMakeSpendInfo: request, pending, pin, spendInfo, transaction } = state.ui.scenes.sendConfirmation
    // one payment at a time, and each only once
    if (pending || transaction == null || transaction.signedTx !== '') return
    if (spendInfo == null) throw new Error(strings.invalid_spend_request)
    const { dismissAlert, fioPendingRequest: fioRequest, onDone } = request
    const isShown = () => getState().ui.scenes.sendConfirmation.transaction === transaction
    const isWanted = () => getState().ui.scenes.sendConfirmation.confirmed === transaction
    const setPending = (isPending: boolean) =>
      (isHere() || isWanted()) && dispatch({ type: 'UI/SEND_CONFIRMATION/UPDATE_SPEND_PENDING', data: { pending: isPending } })

    const metadata = composeMetadata(state, wallet, transaction, fioSender)
    let saved: ZelkTransaction
    setPending(true)
    try {
      await dispatch(refreshSpendingLimit()).catch(() => {}) // shown by the store
      if (!isWanted()) return
      const isPinNeeded = getAuthRequired(isHere() ? getState() : state, spendInfo, id) === 'pin'
      if (isPinNeeded && authRequired === 'none') {
        // a new rate or another tab's new limit asks for it: the PIN's field shows now
        if (isHere()) dispatch({ type: 'UI/SEND_CONFIRMATION/PIN_REQUIRED' })
        return
      }
      // a request has its own check
      const skipRecord = fioSender != null && fioRequest == null && (await askToSkipRecord(fioSender, currencyCode ?? selectedCurrencyCode, isWanted, isHere))
      if (skipRecord == null || !isWanted()) return
      const memo = fioSender?.memo
      const payment = { account, isHere, isShown, isWanted, memo, metadata, pin: isPinNeeded ? pin : undefined, request, state, transaction, wallet }
      const sent = await dispatch(confirmAndBroadcast(payment))
      if (sent == null) return
      saved = { ...sent, metadata, wallet }
      if (isHere() && isShown()) dispatch({ type: 'UI/SEND_CONFIRMATION/UPDATE_TRANSACTION', data: { error: null, forceUpdateGui: false, transaction: saved } })
      try {
        await wallet.saveTx(sent)
        await wallet.saveTxMetadata(sent.txid, sent.currencyCode, metadata)
      } catch (error) {
        if (isHere()) showWarning(error)
      }
      const sender = fioSender && { ...fioSender, skipRecord }
      const recording = recordPayment({ account, wallet, transaction: saved, spendInfo, fioSender: sender, fioRequest }).catch((error: unknown) => {
        console.log(String(error))
        if (isHere()) showWarning(strings.fio_fee_exceeds_supplied_maximum_record_obt_data)
      })
      if (fioRequest != null) await recording // the requests may show next

      const { transaction: next } = getState().ui.scenes.sendConfirmation
      // a payment prepared meanwhile counted on money that has just gone
      if (isHere() && next?.wallet === wallet && next.signedTx === '') await dispatch(makeTransaction(wallet, false))
    } catch (error) {
      if (isHere()) throw error
      dispatch(tellFailure(account, error, transaction))
      return
    } finally {
      setPending(false)
    }

    // nothing may come in between: whoever waits for the end of this payment opens the next one
    if (!isHere()) return
    playSendSound().catch((error: unknown) => console.log(String(error)))
    if (!dismissAlert) void showSystemAlert(strings.transaction_success, strings.transaction_success_message)
    try {
      if (onDone != null) onDone(null, saved)
      else sendScene?.giveWay(TRANSACTION_DETAILS, { zelkTransaction: saved })
    } catch (error) {
      showWarning(error)
    }
  }
