import type { ZelkDenomination, ZelkMetaToken } from '../../../core-shim/types/currencyInfo'
import type { ZelkReceiveAddress } from '../../../core-shim/types/uri'

export interface GuiDenomination extends ZelkDenomination {
  precision?: number
  currencyCode?: string
}

/** The units in which an amount is shown and exchanged. */
export interface GuiCurrencyInfo {
  displayCurrencyCode: string
  exchangeCurrencyCode: string
  displayDenomination: GuiDenomination
  exchangeDenomination: GuiDenomination
}

/** What the scenes show of a wallet. */
export interface GuiWallet {
  id: string
  type: string
  name: string
  primaryNativeBalance: string
  nativeBalances: { [currencyCode: string]: string }
  currencyNames: { [currencyCode: string]: string }
  currencyCode: string
  isoFiatCurrencyCode: string
  fiatCurrencyCode: string
  denominations: ZelkDenomination[]
  allDenominations: { [currencyCode: string]: { [multiplier: string]: ZelkDenomination } }
  metaTokens: ZelkMetaToken[]
  enabledTokens: string[]
  receiveAddress: ZelkReceiveAddress
  blockHeight: number | null
  symbolImage: string
  symbolImageDarkMono: string
  addressLoadingProgress?: number
}

export interface MostRecentWallet {
  id: string
  currencyCode: string
}

/** "<FROM>_<TO>" to a decimal text, fiat codes with their "iso:". A missing key: no rate. */
export interface GuiExchangeRates {
  [pair: string]: string
}
