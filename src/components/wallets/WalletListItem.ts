/** A wallet's own currency, or one of its tokens. */
export interface CurrencyItem {
  type: 'currency'
  key: string
  id: string
  currencyCode: string
  fullCurrencyCode: string // "ETH", or "ETH-USDC" for a token
}

/** A wallet that the core hasn't opened yet. */
export interface LoadingItem {
  type: 'loading'
  key: string
  id: string
}

/** A wallet to create; or, with a parent, a token to enable. */
export interface CreateItem {
  type: 'create'
  key: string
  currencyCode: string
  currencyName: string
  symbolImage: string
  walletType: string
  parentCurrencyCode?: string
}

/** What the wallet list draws, row by row. */
export type WalletListItem = CurrencyItem | LoadingItem | CreateItem | { type: 'header'; key: string; title: string }
