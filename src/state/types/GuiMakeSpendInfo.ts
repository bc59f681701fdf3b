import type { FioRequest } from './fio'
import type { FeeOption, ZelkMetadata, ZelkSpendInfo, ZelkSpendTarget, ZelkTransaction } from '../../../core-shim/types/transaction'

/** The spend that a feature hands to the send scene. */
export interface GuiMakeSpendInfo {
  currencyCode?: string
  nativeAmount?: string // '': not entered yet
  publicAddress?: string
  spendTargets?: ZelkSpendTarget[] // instead of publicAddress and nativeAmount
  metadata?: ZelkMetadata
  networkFeeOption?: FeeOption
  customNetworkFee?: ZelkSpendInfo['customNetworkFee']
  uniqueIdentifier?: string
  otherParams?: ZelkSpendInfo['otherParams']
  lockInputs?: boolean
  fioAddress?: string
  fioPendingRequest?: FioRequest
  dismissAlert?: boolean
  beforeTransaction?: () => Promise<void>
  alternateBroadcast?: (signed: ZelkTransaction) => Promise<ZelkTransaction>
  onDone?: (error: Error | null, transaction?: ZelkTransaction) => void
  onBack?: () => void
}
