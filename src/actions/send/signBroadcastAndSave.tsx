import { askToSkipRecord } from './askToSkipRecord'
import { composeMetadata } from './composeMetadata'
import { confirmAndBroadcast } from './confirmAndBroadcast'
import type { ConfirmedPayment } from './confirmAndBroadcast'
import { makeTransaction } from './sendConfirmationUpdateTx'
import { tellFailure } from './tellFailure'
import type { ZelkSpendInfo, ZelkTransaction } from '../../../core-shim/types/transaction'
import { playSendSound } from '../../../platform/sounds'
import { showSystemAlert } from '../../../platform/systemAlert'
import { showWarning } from '../../components/themed/showError'
import { strings } from '../../locales/strings'
import { findScene } from '../../navigation/Actions'
import { SEND, TRANSACTION_DETAILS } from '../../navigation/sceneKeys'
import { holdAccount } from '../../state/holdAccount'
import { getAuthRequired } from '../../state/selectors/sendConfirmation'
import type { ThunkAction } from '../../state/thunk'
import type { FioSender } from '../../state/types/fio'
import { recordPayment } from '../fio/recordPayment'
import { refreshSpendingLimit } from '../settings/refreshSpendingLimit'

/** Writes a payment into the history, and tells its payee. The money is out: what fails now is a warning. */
async function savePayment(
  { account, isHere, metadata, request, wallet }: ConfirmedPayment,
  sent: ZelkTransaction,
  spendInfo: ZelkSpendInfo,
  fioSender?: FioSender,
) {
  try {
    await wallet.saveTx(sent)
    await wallet.saveTxMetadata(sent.txid, sent.currencyCode, metadata)
  } catch (error) {
    if (isHere()) showWarning(error)
  }
  const { fioPendingRequest: fioRequest } = request
  const recording = recordPayment({ account, wallet, transaction: sent, spendInfo, fioSender, fioRequest }).catch((error: unknown) => {
    console.log(String(error))
    if (isHere()) showWarning(strings.fio_fee_exceeds_supplied_maximum_record_obt_data)
  })
  if (fioRequest != null) await recording // the requests may show next
}

/** Sends what the send scene shows, and tells the payee of `fioSender`. */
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
      await savePayment(payment, sent, spendInfo, fioSender && { ...fioSender, skipRecord })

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
