import { sprintf } from 'sprintf-js'

import { makeTransaction, sendConfirmationUpdateTx } from './sendConfirmationUpdateTx'
import type { ZelkMetadata, ZelkSpendInfo, ZelkTransaction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { playSendSound } from '../../../platform/sounds'
import { showSystemAlert } from '../../../platform/systemAlert'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showWarning } from '../../components/themed/showError'
import { convertNativeToExchange } from '../../helpers/amounts'
import { abs } from '../../helpers/arithmetic'
import { convertToFiatFee, feeStyle } from '../../helpers/fees'
import { formatFiat, getFiatSymbol, roundFiat } from '../../helpers/fiat'
import { strings } from '../../locales/strings'
import { findScene } from '../../navigation/Actions'
import { SEND, TRANSACTION_DETAILS } from '../../navigation/sceneKeys'
import { holdAccount } from '../../state/holdAccount'
import type { RootState } from '../../state/rootReducer'
import { getExchangeDenomination } from '../../state/selectors/denominations'
import { convertCurrency } from '../../state/selectors/rates'
import { getAuthRequired, getGuiMakeSpendInfo } from '../../state/selectors/sendConfirmation'
import type { GetState, ThunkAction } from '../../state/thunk'
import type { FioSender } from '../../state/types/fio'
import { refusePin } from '../account/refusePin'
import { recordPayment } from '../fio/recordPayment'

const eosErrors: { [name: string]: string | undefined } = {
  ErrorEosInsufficientCpu: strings.send_confirmation_eos_error_cpu,
  ErrorEosInsufficientNet: strings.send_confirmation_eos_error_net,
  ErrorEosInsufficientRam: strings.send_confirmation_eos_error_ram,
}

/** Asks before a fee that is worth more than the payment's sender may expect. */
export async function displayFeeAlert(currencyCode: string, feeText: string): Promise<boolean> {
  const forEther = currencyCode === 'ETH' ? strings.send_confirmation_fee_modal_alert_message_fragment_eth : ''
  const answer = await OverlayHost.show<'confirm' | 'cancel' | undefined>((bridge) => (
    <ButtonsModal
      bridge={bridge}
      buttons={{ confirm: { label: strings.title_send }, cancel: { label: strings.string_cancel_cap } }}
      message={`${sprintf(strings.send_confirmation_fee_modal_alert_message_fragment, feeText)} ${forEther}`}
      title={strings.send_confirmation_fee_modal_alert_title}
    />
  ))
  console.log(`High fee: ${answer ?? 'closed'}`)
  return answer === 'confirm'
}

async function confirmFee(state: RootState, { currencyInfo, fiatCurrencyCode }: ZelkCurrencyWallet, transaction: ZelkTransaction): Promise<boolean> {
  const { currencyCode, pluginId } = currencyInfo
  const { multiplier } = getExchangeDenomination(state, pluginId, currencyCode)
  const nativeFee = transaction.parentNetworkFee || transaction.networkFee || '0'
  const fee = convertToFiatFee(nativeFee, multiplier, currencyCode, state.exchangeRates, fiatCurrencyCode)
  if (fee.style !== feeStyle.danger) return true
  return await displayFeeAlert(currencyCode, `${getFiatSymbol(fiatCurrencyCode)} ${formatFiat(fee.amount)}`.trim())
}

const describeSender = ({ fioAddress, memo }: FioSender): string =>
  `${strings.fragment_transaction_list_sent_prefix}${strings.fragment_send_from_label.toLowerCase()} ${fioAddress}\n` +
  (memo === '' ? '' : `${strings.fio_sender_memo_label}: ${memo}\n`)

/** What the history will say of the payment. */
function composeMetadata(state: RootState, wallet: ZelkCurrencyWallet, transaction: ZelkTransaction, fioSender?: FioSender): ZelkMetadata {
  const { currencyInfo, fiatCurrencyCode } = wallet
  const { spendInfo, transactionMetadata } = state.ui.scenes.sendConfirmation
  const metadata = { ...spendInfo?.metadata, ...transactionMetadata }
  const fioAddress = spendInfo?.spendTargets[0]?.otherParams?.fioAddress
  if (fioAddress != null) {
    metadata.name = fioAddress
    if (fioSender?.fioAddress) metadata.notes = describeSender(fioSender) + (metadata.notes ?? '')
  }
  if (!metadata.amountFiat) {
    const { currencyCode, nativeAmount } = transaction
    const { multiplier } = getExchangeDenomination(state, currencyInfo.pluginId, currencyCode)
    metadata.amountFiat = Number(convertCurrency(state, currencyCode, fiatCurrencyCode, convertNativeToExchange(multiplier)(abs(nativeAmount))))
  }
  metadata.amountFiat = Number(roundFiat(metadata.amountFiat)) || undefined // without a rate the wallet looks it up later
  return metadata
}

/** A FIO address stays with its owner once it has been part of a request or a recorded payment. */
function isTiedName({ otherParams }: ZelkTransaction, error: Error & { json?: { code?: number; error?: { code?: number } } }): boolean {
  return otherParams.action?.name === 'transferFioAddress' && error.json?.code === 500 && error.json.error?.code === 3050003
}

function showFailure(error: unknown, transaction: ZelkTransaction): void {
  const failure = error instanceof Error ? error : new Error(String(error))
  const { message, name } = failure
  console.log(`Payment failed: ${name}: ${message}`)
  const special = isTiedName(transaction, failure) ? strings.transfer_fio_address_exception : eosErrors[name]
  void showSystemAlert(strings.transaction_failure, special ?? sprintf(strings.transaction_failure_message, message))
}

/** The payment in the store, which may have changed while somebody was asked. */
const holdTransaction = (getState: GetState, transaction: ZelkTransaction) => () => getState().ui.scenes.sendConfirmation.transaction === transaction

/** Asks whatever has to be asked, and lets the money out. Resolves nothing when it stays. */
const confirmAndBroadcast =
  (
    transaction: ZelkTransaction,
    spendInfo: ZelkSpendInfo,
    metadata: ZelkMetadata,
    id: string,
    currencyCode?: string,
  ): ThunkAction<Promise<ZelkTransaction | undefined>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const wallet = account.currencyWallets[id]
    const { alternateBroadcast, beforeTransaction } = getGuiMakeSpendInfo(getState())
    const isSame = holdTransaction(getState, transaction)
    try {
      try {
        await beforeTransaction?.()
      } catch (error) {
        console.log(`Payment given up: ${String(error)}`)
        return
      }
      if (!isHere() || !isSame()) return

      const isConfirmed = await confirmFee(getState(), wallet, transaction)
      if (!isHere() || !isSame()) return
      if (!isConfirmed) {
        const error = new Error('transactionCancelled')
        dispatch({ type: 'UI/SEND_CONFIRMATION/UPDATE_TRANSACTION', data: { error, forceUpdateGui: true, transaction } })
        return
      }
      const { authRequired, pin } = getState().ui.scenes.sendConfirmation
      if (getAuthRequired(getState(), spendInfo, id) === 'pin') {
        if (authRequired === 'none') {
          // a new rate has lifted the payment over the limit: the PIN's field shows now
          await dispatch(sendConfirmationUpdateTx(getGuiMakeSpendInfo(getState()), false, id, currencyCode))
          return
        }
        const refusal = await refusePin(account, pin)
        if (refusal != null) {
          if (isHere()) dispatch({ type: 'UI/SEND_CONFIRMATION/PIN_REFUSED', data: { lockedUntil: refusal.lockedUntil } })
          throw new Error(refusal.message)
        }
      }

      const signed = await wallet.signTx({ ...transaction, metadata })
      if (!isHere() || !isSame()) return // what shows by now is not what was confirmed
      return await (alternateBroadcast == null ? wallet.broadcastTx(signed) : alternateBroadcast(signed))
    } catch (error) {
      if (isHere()) showFailure(error, transaction)
    }
  }

/** Sends what the send scene shows, and tells the payee of `fioSender`. Once the money is out, later failures are warnings. */
export const signBroadcastAndSave =
  (fioSender?: FioSender, walletId?: string, currencyCode?: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const sendScene = findScene(SEND)
    const id = walletId ?? getState().ui.wallets.selectedWalletId
    const wallet = account.currencyWallets[id]
    const { guiMakeSpendInfo, pending, spendInfo, transaction } = getState().ui.scenes.sendConfirmation
    // one payment at a time, and each only once
    if (pending || transaction == null || transaction.signedTx !== '') return
    if (spendInfo == null) throw new Error(strings.invalid_spend_request)
    const { dismissAlert, fioPendingRequest: fioRequest, onDone } = guiMakeSpendInfo
    const isSame = holdTransaction(getState, transaction)
    const setPending = (isPending: boolean) => isHere() && dispatch({ type: 'UI/SEND_CONFIRMATION/UPDATE_SPEND_PENDING', data: { pending: isPending } })

    const metadata = composeMetadata(getState(), wallet, transaction, fioSender)
    let saved: ZelkTransaction
    setPending(true)
    try {
      const sent = await dispatch(confirmAndBroadcast(transaction, spendInfo, metadata, id, currencyCode))
      if (sent == null) return
      saved = { ...sent, metadata, wallet }
      if (isHere() && isSame()) dispatch({ type: 'UI/SEND_CONFIRMATION/UPDATE_TRANSACTION', data: { error: null, forceUpdateGui: false, transaction: saved } })
      try {
        await wallet.saveTx(sent)
        await wallet.saveTxMetadata(sent.txid, sent.currencyCode, metadata)
      } catch (error) {
        if (isHere()) showWarning(error)
      }
      const recording = recordPayment({ account, wallet, transaction: saved, spendInfo, fioSender, fioRequest }).catch((error: unknown) => {
        console.log(String(error))
        if (isHere()) showWarning(strings.fio_fee_exceeds_supplied_maximum_record_obt_data)
      })
      if (fioRequest != null) await recording // the requests may show next

      const { transaction: next } = getState().ui.scenes.sendConfirmation
      // a payment prepared meanwhile counted on money that has just gone
      if (isHere() && next?.wallet === wallet && next.signedTx === '') await dispatch(makeTransaction(wallet, false))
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
