import type { ActivationWalletMethods } from '../../../core-shim/types/otherMethods'
import type { ZelkTransaction } from '../../../core-shim/types/transaction'

export type HandleAvailableStatus = 'AVAILABLE' | 'UNAVAILABLE' | 'INVALID' | 'UNKNOWN_ERROR'

export interface HandleActivationInfo {
  walletType: string
  supportedCurrencies: { [currencyCode: string]: boolean }
  activationCost: string
}

type GetQuote = ActivationWalletMethods['getAccountActivationQuote']
export type ActivationPaymentInfo = Awaited<ReturnType<GetQuote>> & {
  /** What was asked: another scene's quote would pay for another account. */
  request?: Parameters<GetQuote>[0]
}

export interface TransactionListTx extends ZelkTransaction {
  dateString: string
  time: string
  key: number // its place in the list
}

export interface TransactionListState {
  currentWalletId: string
  currentCurrencyCode: string
  transactions: TransactionListTx[]
  transactionIdMap: { [txid: string]: number }
  numTransactions: number
  currentEndIndex: number // the last loaded transaction's place in the wallet's whole list
}
