import type { ZelkCurrencyInfo, ZelkMetaToken } from './currencyInfo'
import type { ActivationWalletMethods, FioWalletMethods, MessageMethods, WalletConnectMethods, WcContractCall } from './otherMethods'
import type { Unsubscribe, Watch } from './root'
import type { ZelkFileStore } from './stores'
import type { ZelkMetadata, ZelkSpendInfo, ZelkSpendTarget, ZelkTransaction } from './transaction'
import type { ZelkEncodeUri, ZelkParsedUri, ZelkReceiveAddress } from './uri'

export interface ZelkCurrencyWallet {
  readonly id: string
  readonly type: string // the plug-in's walletType, without a key format
  readonly name: string | null
  readonly fiatCurrencyCode: string
  readonly currencyInfo: ZelkCurrencyInfo
  readonly balances: { [code: string]: string } // own code first, then enabled tokens
  readonly blockHeight: number // 0 until known
  readonly syncRatio: number // 0 to 1
  readonly paused: boolean
  readonly stakingStatus: { stakedAmounts: Array<{ nativeAmount: string; unlockDate?: Date }> }
  readonly keys: { syncKey: string; imported?: boolean; [key: string]: unknown }
  readonly publicWalletInfo: { keys: { publicKey: string; ownerPublicKey?: string } } // published on FIO: never an extended key
  readonly displayPublicSeed?: string
  readonly displayPrivateSeed?: string
  readonly fileStore: ZelkFileStore
  readonly otherMethods: Partial<ActivationWalletMethods & FioWalletMethods & WalletConnectMethods & MessageMethods>

  watch: Watch<ZelkCurrencyWallet, 'name' | 'fiatCurrencyCode' | 'balances' | 'blockHeight' | 'syncRatio' | 'paused' | 'stakingStatus'>
  on(event: 'newTransactions' | 'transactionsChanged', callback: (list: ZelkTransaction[]) => void): Unsubscribe
  on(event: 'addressChanged', callback: () => void): Unsubscribe
  on(event: 'wcNewContractCall', callback: (call: WcContractCall) => void): Unsubscribe

  changePaused(paused: boolean): Promise<void> // resolves once running or paused
  renameWallet(name: string): Promise<void>
  resyncBlockchain(): Promise<void>
  dumpData(): Promise<unknown> // JSON for the log report: no secrets

  getReceiveAddress(options?: { currencyCode?: string }): Promise<ZelkReceiveAddress>
  parseUri(text: string, currencyCode?: string): Promise<ZelkParsedUri>
  encodeUri(request: ZelkEncodeUri): Promise<string>
  nativeToDenomination(nativeAmount: string, currencyCode: string): Promise<string> // to whole coins
  denominationToNative(amount: string, currencyCode: string): Promise<string>

  makeSpend(spend: ZelkSpendInfo): Promise<ZelkTransaction> // unsigned
  getMaxSpendable(spend: ZelkSpendInfo): Promise<string>
  sweepPrivateKeys(spend: ZelkSpendInfo): Promise<ZelkTransaction> // no targets: all goes to this wallet
  getPaymentProtocolInfo(url: string): Promise<{
    domain: string // of whoever answered
    expires?: number // milliseconds since 1970
    memo: string
    nativeAmount: string
    spendTargets: ZelkSpendTarget[]
  }>
  signTx(transaction: ZelkTransaction): Promise<ZelkTransaction>
  broadcastTx(transaction: ZelkTransaction): Promise<ZelkTransaction>
  saveTx(transaction: ZelkTransaction): Promise<void>
  saveTxMetadata(txid: string, currencyCode: string, metadata: ZelkMetadata): Promise<void> // replaces the whole record
  getNumTransactions(options: { currencyCode: string }): Promise<number>
  getTransactions(options: {
    currencyCode: string
    startIndex?: number
    startEntries?: number // absent: all the rest
    searchString?: string
    startDate?: Date // included
    endDate?: Date // not included
    denomination?: string // ignored: amounts stay native
  }): Promise<ZelkTransaction[]>

  getEnabledTokens(): Promise<string[]>
  changeEnabledTokens(codes: string[]): Promise<void> // exactly these
  enableTokens(codes: string[]): Promise<void>
  disableTokens(codes: string[]): Promise<void>
  addCustomToken(token: CustomTokenInfo): Promise<void>
}
export interface CustomTokenInfo extends ZelkMetaToken {
  // the app's record
  multiplier: string
  denomination: string // the same multiplier
  isVisible?: boolean
  walletType?: string
}
