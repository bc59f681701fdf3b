import { showTransactionDropdown } from './showTransactionDropdown'
import type { ZelkMetadata, ZelkTransaction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { zeroString } from '../../helpers/amounts'
import { unixToLocaleDateTime } from '../../helpers/dates'
import { inTurn } from '../../helpers/inTurn'
import { isReceivedTransaction } from '../../helpers/transactions'
import { holdAccount } from '../../state/holdAccount'
import { getSelectedCurrencyWallet } from '../../state/selectors/wallets'
import type { GetState, ThunkAction } from '../../state/thunk'
import type { TransactionListState } from '../../state/types/scenes'
import { checkFioObtData, noteSenders } from '../fio/checkFioObtData'

const INITIAL_TRANSACTION_BATCH_QUANTITY = 10
const SUBSEQUENT_TRANSACTION_BATCH_QUANTITY = 30
const rowsAtOnce = 500 // a few milliseconds of work

interface Range {
  startIndex: number
  startEntries?: number // all that follow, when absent
}

const emptyList = { transactions: [], transactionIdMap: {}, numTransactions: 0, currentEndIndex: 0 }

/** What is loaded of a wallet's currency. */
function getLoaded(getState: GetState, walletId: string, currencyCode: string): Omit<TransactionListState, 'currentWalletId' | 'currentCurrencyCode'> {
  const list = getState().ui.scenes.transactionList
  const isLoaded = list.currentWalletId === walletId && list.currentCurrencyCode === currencyCode && list.transactions.length > 0
  return isLoaded ? list : emptyList
}

/** Loads of a wallet follow each other, so that each can begin where the last one ended. Nothing is loaded for a list that nobody looks at. */
const load =
  (walletId: string, currencyCode: string, chooseRange: (list: ReturnType<typeof getLoaded>) => Range | undefined): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const wallet = account.currencyWallets[walletId]
    if (wallet == null) return
    const isShown = () => {
      const { selectedCurrencyCode, selectedWalletId } = getState().ui.wallets
      return isHere() && selectedWalletId === walletId && selectedCurrencyCode === currencyCode
    }

    async function run(): Promise<void> {
      if (!isShown()) return
      const before = getLoaded(getState, walletId, currencyCode)
      const range = chooseRange(before)
      if (range == null) return
      const numTransactions = await wallet.getNumTransactions({ currencyCode })
      const isNext = range.startIndex > 0
      const transactions = isNext ? [...before.transactions] : []
      const transactionIdMap = isNext ? { ...before.transactionIdMap } : {}
      for (let { startIndex, startEntries } = range; ; startIndex += rowsAtOnce) {
        const isLast = startEntries == null || startEntries <= rowsAtOnce
        const loaded = await wallet.getTransactions({ currencyCode, startIndex, startEntries: isLast ? startEntries : rowsAtOnce })
        if (!isShown()) return
        for (const transaction of loaded) {
          const { date, txid } = transaction
          if (transactionIdMap[txid] != null) continue
          const key = transactions.length
          const { date: dateString, time } = unixToLocaleDateTime(date)
          transactionIdMap[txid] = key
          transactions.push({ ...transaction, dateString, time, key })
        }
        if (startEntries == null || isLast) break
        startEntries -= rowsAtOnce
        await new Promise((resolve) => setTimeout(resolve, 0)) // fingers come first
      }
      if (isNext && getLoaded(getState, walletId, currencyCode) !== before) return await run() // emptied meanwhile
      dispatch({
        type: 'UI/SCENES/TRANSACTION_LIST/UPDATE_TRANSACTIONS',
        data: {
          currentCurrencyCode: currencyCode,
          currentEndIndex: transactions.at(-1)?.otherParams.unfilteredIndex ?? 0,
          currentWalletId: walletId,
          numTransactions,
          transactionIdMap,
          transactions,
        },
      })
    }
    await inTurn(wallet, run)
  }

const loadNextPage = (walletId: string, currencyCode: string, reset: boolean): ThunkAction<Promise<void>> =>
  load(walletId, currencyCode, (list) => {
    const { currentEndIndex, numTransactions, transactions } = reset ? emptyList : list
    if (transactions.length === 0) return { startIndex: 0, startEntries: INITIAL_TRANSACTION_BATCH_QUANTITY }
    if (transactions.length >= numTransactions) return
    const startIndex = currentEndIndex === 0 ? 0 : currentEndIndex + 1
    const endIndex = currentEndIndex + SUBSEQUENT_TRANSACTION_BATCH_QUANTITY
    return endIndex >= numTransactions ? { startIndex } : { startIndex, startEntries: endIndex - startIndex + 1 }
  })

/** Loads the next page; the first one after a reset, or when another wallet or currency was chosen. */
export const fetchMoreTransactions =
  (walletId: string, currencyCode: string, reset: boolean): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(loadNextPage(walletId, currencyCode, reset))
    // a sender may have told who paid long after the money came
    const { transactions } = getLoaded(getState, walletId, currencyCode)
    const unnamed = transactions.filter((transaction) => isReceivedTransaction(transaction) && transaction.metadata?.name == null)
    if (unnamed.length > 0) void dispatch(noteSenders(walletId, unnamed))
  }

// The same news reaches several thunks: one reload that hasn't begun yet serves them all.
const waiting = new WeakMap<ZelkCurrencyWallet, { currencyCode: string; newIds: Set<string>; done: Promise<void> }>()

/** Reloads what is loaded, and makes room for new transactions. */
export const fetchTransactions =
  (walletId: string, currencyCode: string, newIds: string[] = []): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const wallet = getState().core.account.currencyWallets[walletId]
    if (wallet == null) return
    const last = waiting.get(wallet)
    if (last?.currencyCode === currencyCode) {
      newIds.forEach((txid) => last.newIds.add(txid))
      return await last.done
    }
    const reload = { currencyCode, newIds: new Set(newIds), done: Promise.resolve() }
    waiting.set(wallet, reload)
    const end = () => waiting.get(wallet) === reload && waiting.delete(wallet)
    reload.done = dispatch(
      load(walletId, currencyCode, ({ currentEndIndex, transactionIdMap }) => {
        end()
        const unseen = [...reload.newIds].filter((txid) => transactionIdMap[txid] == null)
        return { startIndex: 0, startEntries: Math.max(INITIAL_TRANSACTION_BATCH_QUANTITY, currentEndIndex + 1 + unseen.length) }
      }),
    ).finally(end)
    await reload.done
  }

/** The core has changed transactions. */
export const refreshTransactionsRequest =
  (walletId: string, transactions: ZelkTransaction[]): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { selectedCurrencyCode, selectedWalletId } = getState().ui.wallets
    if (walletId !== selectedWalletId || !transactions.some(({ currencyCode }) => currencyCode === selectedCurrencyCode)) return
    await dispatch(fetchTransactions(walletId, selectedCurrencyCode))
  }

/** The core has new transactions. The user hears of the first one, unless it was sent. */
export const newTransactionsRequest =
  (walletId: string, transactions: ZelkTransaction[]): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    // staking is a transaction too, but moves nothing
    const received = transactions.filter((transaction) => isReceivedTransaction(transaction) && !zeroString(transaction.nativeAmount))
    if (received.length > 0) void dispatch(checkFioObtData(walletId, received))
    if (received.length > 0 && received[0] === transactions[0]) showTransactionDropdown(received[0], walletId)
    const { selectedCurrencyCode, selectedWalletId } = getState().ui.wallets
    const shown = transactions.filter(({ currencyCode, wallet }) => currencyCode === selectedCurrencyCode && wallet?.id === selectedWalletId)
    if (shown.length > 0) {
      const newIds = shown.map(({ txid }) => txid)
      await dispatch(fetchTransactions(walletId, selectedCurrencyCode, newIds))
    }
  }

/** Saves what the user wrote about a transaction, in the wallet that it belongs to. */
export const setTransactionDetails =
  (transaction: ZelkTransaction, metadata: ZelkMetadata): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const wallet = transaction.wallet ?? getSelectedCurrencyWallet(getState())
    if (wallet == null) return
    await wallet.saveTxMetadata(transaction.txid, transaction.currencyCode, metadata)
    await dispatch(refreshTransactionsRequest(wallet.id, [transaction]))
  }
