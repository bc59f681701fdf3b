import type { GuiCurrencyInfo } from './wallets'
import type { ZelkSwapQuote, ZelkSwapRequest } from '../../../core-shim/types/swap'

/** One chosen side of the exchange form. */
export interface ExchangeSideInfo {
  walletId: string
  currencyCode: string
  primaryInfo: GuiCurrencyInfo
  symbolImage: string
  symbolImageDarkMono: string
  balanceMessage: string
}

/** A swap quote as the app shows it. */
export interface GuiSwapInfo {
  quote: ZelkSwapQuote
  request: ZelkSwapRequest
  fee: string
  /** The units of the two amounts; the user may see others by now. */
  fromUnit: string
  toUnit: string
  fromDisplayAmount: string
  fromFiat: string
  fromTotalFiat: string
  toDisplayAmount: string
  toFiat: string
}
