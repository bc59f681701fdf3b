import type { ZelkMetaToken } from './currencyInfo'
import type { ZelkMetadata } from './transaction'

export interface ZelkReceiveAddress {
  publicAddress: string // '' until a paid account is activated
  legacyAddress?: string
  nativeAmount?: string
  metadata?: ZelkMetadata
}
export interface ZelkParsedUri {
  publicAddress?: string
  legacyAddress?: string // set beside publicAddress; the app warns
  nativeAmount?: string
  currencyCode?: string
  metadata?: ZelkMetadata & { gateway?: boolean } // gateway: valid for 24 hours; the app warns
  uniqueIdentifier?: string
  privateKeys?: string[]
  paymentProtocolURL?: string
  token?: ZelkMetaToken // a link that adds a token
  walletConnect?: { uri: string }
}
export interface ZelkEncodeUri {
  publicAddress: string
  legacyAddress?: string
  currencyCode: string
  nativeAmount?: string
}
