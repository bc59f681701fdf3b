import type { Action } from '../Action'
import type { TransactionListState } from '../types/scenes'
import { update } from '../update'

const initialState: TransactionListState = {
  currentWalletId: '',
  currentCurrencyCode: '',
  transactions: [],
  transactionIdMap: {},
  numTransactions: 0,
  currentEndIndex: 0,
}

export function transactionList(state = initialState, action: Action): TransactionListState {
  switch (action.type) {
    case 'UI/SCENES/TRANSACTION_LIST/UPDATE_TRANSACTIONS': {
      const { currentWalletId, currentCurrencyCode, transactions, transactionIdMap, numTransactions, currentEndIndex } = action.data
      return { currentWalletId, currentCurrencyCode, transactions, transactionIdMap, numTransactions, currentEndIndex }
    }
    case 'UI/WALLETS/SELECT_WALLET': // the rest tells the next page where the last one ended
      return update(state, { transactions: initialState.transactions, transactionIdMap: initialState.transactionIdMap })
    default:
      return state
  }
}
