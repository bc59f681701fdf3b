/*
 * Signs, sends and saves payments, and stores beside the ledger what it doesn't hold, such as
 * metadata and swap data. The usual order is signTx, broadcastTx, saveTx. Broadcasting holds the
 * sync back, and saving releases it, so the app hears of the payment together with its details. A
 * txJson in otherParams marks a payment written by makeSpending, whose place in the details is
 * known before the ledger has it.
 */
import { bytesToHex } from '@noble/hashes/utils.js'

import type { SavedMetadata } from './details'
import { placeOfSent } from './details'
import type { makeHistory } from './makeHistory'
import type { makeSync } from './makeSync'
import type { WalletParts } from './WalletParts'
import type { ZelkMetadata, ZelkTransaction } from '../../core-shim/types/transaction'
import { readPayment, signPayment, txidOf } from '../network/payment'

/** From the unsigned payment to the saved one. */
export function makeSending(parts: WalletParts, history: ReturnType<typeof makeHistory>, sync: ReturnType<typeof makeSync>) {
  const { setup, keys, details, state, view, live, wallet } = parts
  const { io, network, plugin } = setup

  // Once there is a firstFiat, an amount needs its currency beside it, or makeHistory would read
  // it as firstFiat.
  const mark = (metadata: ZelkMetadata): SavedMetadata => (state.get().firstFiat == null ? metadata : { ...metadata, fiat: wallet.fiatCurrencyCode })

  /** What was sent has a number, by which its details are found; for anything else the ledger must know the payment. */
  async function keep(transaction: ZelkTransaction) {
    const { txid, currencyCode, metadata, signedTx, txSecret, networkFeeOption, requestedCustomFee, feeRateUsed, deviceDescription, swapData } = transaction
    // These three stay out of the saved details: the history works out the index and the nonce
    // anew from the entry.
    const { txJson, unfilteredIndex, nonceUsed, ...otherParams } = transaction.otherParams
    const sent = { signedTx, txSecret, networkFeeOption, requestedCustomFee, feeRateUsed, deviceDescription, swapData, otherParams }
    const place = txJson == null ? await findPlace(txid) : placeOfSent(readPayment(txJson.hex).from[0].nonce)
    // Metadata is kept per currency, so saving it for a token leaves that of the chain's own
    // currency alone.
    await details.update(place, txid, (known) => ({
      sent,
      metadata: metadata == null ? known.metadata : { ...known.metadata, [currencyCode]: mark(metadata) },
    }))
  }
  async function findPlace(txid: string) {
    const entry = await view.find(txid)
    if (entry == null) throw new Error('This wallet has no such payment')
    return details.placeOf(entry)
  }

  async function reportChange(txid: string, currencyCode: string) {
    const transaction = await history.find(txid, currencyCode)
    if (transaction != null) live.emit('transactionsChanged', [transaction])
  }

  return {
    async signTx(transaction: ZelkTransaction): Promise<ZelkTransaction> {
      // Signing twice changes nothing, so a monero payment keeps the txSecret drawn the first
      // time.
      if (transaction.signedTx !== '') return transaction
      const hex = transaction.otherParams.txJson?.hex
      if (hex == null) throw new Error('There is nothing to sign')
      return {
        ...transaction,
        txid: txidOf(hex),
        signedTx: signPayment(hex, [keys]),
        date: Math.floor(io.now() / 1000),
        ...(plugin.pluginId === 'monero' ? { txSecret: bytesToHex(io.random(32)) } : {}),
      }
    },

    async broadcastTx(transaction: ZelkTransaction): Promise<ZelkTransaction> {
      const { txid, signedTx, otherParams } = transaction
      // Should the app end now, the payment still has its payee, its notes and what a swap provider needs.
      if (otherParams.txJson != null) await keep(transaction)
      // Sweeps and spends with an action are never saved by the app: the wallet finds them itself.
      const isSavedLater = otherParams.txJson != null && otherParams.action == null
      // This has to come before the send, since the ledger's change may be noticed before send
      // returns, and follow waits only while a payment is held back.
      if (isSavedLater) sync.holdBack(txid)
      try {
        await network.send(signedTx)
      } catch (error) {
        // A payment that failed must not block the sync until the timer ends. Trouble in the
        // release goes to onError, so the app still gets the error of the send.
        await sync.release(txid).catch(setup.onError)
        throw error
      }
      setup.log(`${plugin.name} wallet ${setup.info.id} has sent the payment ${txid}`)
      return transaction
    },

    async saveTx(transaction: ZelkTransaction) {
      const { txid, currencyCode, signedTx, otherParams } = transaction
      if (otherParams.txJson != null) await keep(transaction)
      // An invoice is paid through the merchant, who may not have broadcast it.
      const isKnown = (await view.look())?.holding.entries.some((entry) => entry.txid === txid)
      if (isKnown !== true && signedTx !== '') await network.send(signedTx)
      // Here the place comes from the ledger's entry, which may exist only after the send above.
      if (otherParams.txJson == null) await keep(transaction)
      // A release that showed the payment as new has told the app already. Otherwise it hears of a
      // change, for the details just saved.
      if (!(await sync.release(txid))) await reportChange(txid, currencyCode)
    },

    async saveTxMetadata(txid: string, currencyCode: string, metadata: ZelkMetadata) {
      await details.update(await findPlace(txid), txid, (known) => ({ ...known, metadata: { ...known.metadata, [currencyCode]: mark(metadata) } }))
      await reportChange(txid, currencyCode)
    },
  }
}
