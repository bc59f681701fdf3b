import { splitTransactionCategory } from './text'
import { isReceivedTransaction } from './transactions'
import type { ZelkTransaction } from '../../core-shim/types/transaction'
import { strings } from '../locales/strings'

export type CategoryKey = 'exchange' | 'expense' | 'transfer' | 'income'

export interface CategoryChoice {
  category: CategoryKey
  subCategory: string
}

export const transactionCategories: { [key in CategoryKey]: { key: key; syntax: string } } = {
  exchange: { key: 'exchange', syntax: strings.fragment_transaction_exchange },
  expense: { key: 'expense', syntax: strings.fragment_transaction_expense },
  transfer: { key: 'transfer', syntax: strings.fragment_transaction_transfer },
  income: { key: 'income', syntax: strings.fragment_transaction_income },
}

/** Reads "Expense:Food". What belongs to none of the four falls to the given one. */
export function readCategory(text: string, fallback: CategoryKey): CategoryChoice {
  const { category, subCategory } = splitTransactionCategory(text)
  const key = category.toLowerCase()
  return { category: Object.hasOwn(transactionCategories, key) ? (key as CategoryKey) : fallback, subCategory }
}

/** What the transaction was filed under; else money that came is an income, and money that went an expense. */
export function getCategory({ metadata, nativeAmount }: Pick<ZelkTransaction, 'metadata' | 'nativeAmount'>): CategoryChoice {
  const fallback = isReceivedTransaction({ nativeAmount }) ? 'income' : 'expense'
  const saved = metadata?.category ?? ''
  return saved.startsWith(':') ? { category: fallback, subCategory: '' } : readCategory(saved, fallback)
}
