import type { ZelkSwapInfo } from './swap'
import type { ZelkCurrencyWallet } from './wallet'

export interface ZelkMetadata {
  name?: string
  category?: string
  notes?: string
  amountFiat?: number
  bizId?: number
}

export interface ZelkTransaction {
  txid: string
  currencyCode: string
  nativeAmount: string // "-" marks a send; in the wallet's own currency it includes the fee
  networkFee: string // "0" for a token send
  parentNetworkFee?: string // the fee of a token send, in the wallet's own currency
  date: number // Unix seconds
  blockHeight: number // 0 unconfirmed, negative dropped
  ourReceiveAddresses: string[]
  spendTargets?: Array<{ currencyCode: string; nativeAmount: string; publicAddress: string; uniqueIdentifier?: string }> // sends only
  metadata?: ZelkMetadata
  swapData?: ZelkSwapData
  signedTx: string // hex; '' until signed
  txSecret?: string // monero payment proof
  networkFeeOption?: FeeOption
  requestedCustomFee?: { [field: string]: string }
  feeRateUsed?: { [key: string]: string | number } // satPerVByte, or gasPrice and gasLimit
  deviceDescription?: string
  wallet?: ZelkCurrencyWallet // set on everything the core hands out
  otherParams: {
    unfilteredIndex?: number
    nonceUsed?: string // makes a fee bump possible
    txJson?: { hex: string } // the unsigned transaction
    action?: ZelkSpendAction
    ui?: { unlockDate: Date; estReward: string } // unstaking
    [key: string]: unknown
  }
}

export interface ZelkSwapData {
  plugin: ZelkSwapInfo
  payoutCurrencyCode: string
  payoutNativeAmount: string
  payoutWalletId: string
  payoutAddress: string
  refundAddress?: string
  orderId?: string
  orderUri?: string
  isEstimate: boolean
}

export type FeeOption = 'high' | 'standard' | 'low' | 'custom'
export interface ZelkSpendTarget {
  publicAddress?: string
  nativeAmount?: string
  uniqueIdentifier?: string // memo or tag; may stand in otherParams instead
  otherParams?: { uniqueIdentifier?: string; fioAddress?: string; isSendUsingFioAddress?: boolean }
}
export interface ZelkSpendInfo {
  currencyCode?: string // absent: the wallet's own
  spendTargets: ZelkSpendTarget[]
  privateKeys?: string[] // sweeps only
  networkFeeOption?: FeeOption
  customNetworkFee?: { [field: string]: string | number } // fields of customFeeSettings
  metadata?: ZelkMetadata
  rbfTxid?: string // replaces this transaction; the core doubles its fee
  swapData?: ZelkSwapData
  otherParams?: { action?: ZelkSpendAction; paymentProtocolInfo?: { merchant?: { requiredFeeRate?: number }; [key: string]: unknown }; [key: string]: unknown }
}
export type ZelkSpendAction =
  // FIO
  | { name: 'transferFioAddress'; params: { fioAddress: string; maxFee: number } } // to a new owner, without amount
  | { name: 'transferFioDomain'; params: { fioDomain: string; maxFee: number } }
  | { name: 'stakeFioTokens' | 'unStakeFioTokens'; params: { fioAddress: string } } // the target has no address
