export interface ZelkDenomination {
  name: string
  multiplier: string // a power of ten
  symbol?: string
}
export interface ZelkMetaToken {
  currencyCode: string
  currencyName: string
  contractAddress: string
  denominations: ZelkDenomination[]
}
export interface ZelkCurrencyInfo {
  pluginId: string
  currencyCode: string
  displayName: string
  walletType: string
  denominations: ZelkDenomination[] // one is named like currencyCode; rates use that one
  metaTokens: ZelkMetaToken[]
  requiredConfirmations?: number // 1 when absent
  memoMaxLength?: number
  transactionExplorer: string // each explorer holds one "%s"
  addressExplorer?: string
  xpubExplorer?: string
  defaultSettings?: {
    customFeeSettings?: string[] // satPerByte, or gasLimit and gasPrice; absent: no custom fee
    electrumServers?: string[] // absent: no custom servers
    errorCodes?: { [name: string]: string } // label codes; map each name to itself
    otherSettings?: { ercTokenStandard?: 'ERC20' }
    // FIO only
    defaultRef?: string
    fallbackRef?: string
    freeAddressRef?: string
    fioAddressRegUrl?: string
    fioRequestsTypes?: { PENDING: string; SENT: string }
  }
}
