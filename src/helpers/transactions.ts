import type { ZelkTransaction } from '../../core-shim/types/transaction'

export const isSentTransaction = ({ nativeAmount }: Pick<ZelkTransaction, 'nativeAmount'>): boolean => nativeAmount?.startsWith('-') ?? false
export const isReceivedTransaction = (transaction: Pick<ZelkTransaction, 'nativeAmount'>): boolean => !isSentTransaction(transaction)
