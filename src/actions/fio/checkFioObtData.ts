import type { ZelkAccount } from '../../../core-shim/types/account'
import { isFioAddress } from '../../../core-shim/types/fioNames'
import type { ZelkMetadata, ZelkTransaction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { snooze } from '../../helpers/async'
import { addToFioAddressCache } from '../../helpers/fio/fioAddressCache'
import { getFioObtData } from '../../helpers/fio/fioRecords'
import type { FioObtRecord } from '../../helpers/fio/fioRecords'
import { longestText } from '../../helpers/text'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

const pause = 400
const mostPauses = 16 // for FIO wallets that are still loading
const timeToRecord = 5000 // a payment may arrive before its sender has recorded it

function composeNotes({ content: { memo }, payee_fio_address }: FioObtRecord, oldNotes = ''): string {
  const sent = `${strings.fragment_transaction_list_sent_prefix}${strings.word_to_in_convert_from_to_string} ${payee_fio_address}`
  const added = [sent, ...(memo ? [`${strings.fio_sender_memo_label}: ${memo.slice(0, longestText)}`] : []), ''].join('\n')
  return oldNotes.startsWith(added) ? oldNotes : added + oldNotes // another open copy of the app may have been faster
}

/** The user may have written something since the payment was heard of. */
async function readMetadata(wallet: ZelkCurrencyWallet, { currencyCode, date, metadata, txid }: ZelkTransaction): Promise<ZelkMetadata | undefined> {
  const near = { startDate: new Date((date - 1) * 1000), endDate: new Date((date + 1) * 1000) }
  const found = (await wallet.getTransactions({ currencyCode, ...near })).find((transaction) => transaction.txid === txid)
  return found == null ? metadata : found.metadata
}

const remember = (account: ZelkAccount, name: string) => void addToFioAddressCache(account, [name]).catch((error: unknown) => console.log(String(error)))

/** Notes in received payments which FIO address sent them, and its memo. Resolves those that nobody has recorded yet. */
export const noteSenders =
  (walletId: string, transactions: ZelkTransaction[]): ThunkAction<Promise<ZelkTransaction[]>> =>
  async (_dispatch, getState) => {
    const { account } = holdAccount(getState)
    const wallet = account.currencyWallets[walletId]
    try {
      // the oldest record counts: anybody may write another one later
      const newestFirst = (await getFioObtData(getState().ui.wallets.fioWallets)).reverse()
      const records = new Map(newestFirst.map((record) => [record.content.obt_id, record]))
      for (const transaction of transactions) {
        const record = records.get(transaction.txid)
        if (record == null) continue
        const metadata = await readMetadata(wallet, transaction)
        const name = record.payer_fio_address
        await wallet.saveTxMetadata(transaction.txid, transaction.currencyCode, { ...metadata, name, notes: composeNotes(record, metadata?.notes) })
        remember(account, name)
      }
      return transactions.filter(({ txid }) => !records.has(txid))
    } catch (error) {
      console.log(`Could not read who paid: ${String(error)}`)
      return []
    }
  }

/** Looks for the senders of payments that have just come. */
export const checkFioObtData =
  (walletId: string, transactions: ZelkTransaction[]): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    for (let pauses = 0; getState().ui.wallets.fioWallets.length === 0; pauses++) {
      if (pauses === mostPauses) return
      await snooze(pause)
      if (!isHere()) return
    }
    for (const { metadata } of transactions) if (metadata?.name != null && isFioAddress(metadata.name)) remember(account, metadata.name)
    const rest = await dispatch(noteSenders(walletId, transactions))
    if (rest.length === 0) return
    await snooze(timeToRecord)
    if (isHere()) await dispatch(noteSenders(walletId, rest))
  }
