import type { FioRequest as CoreFioRequest } from '../../../core-shim/types/otherMethods'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'

export interface FioAddress {
  name: string
  bundledTxs: number
  walletId: string
}

export interface FioDomain {
  name: string
  expiration: string
  isPublic: boolean
  walletId: string // '' when it isn't the user's own
  isFree?: boolean // addresses on it cost nothing
}

/** "<chain code>:<token code>" to the connected wallet's id, '' once disconnected. */
export interface CcWalletMap {
  [fullCurrencyCode: string]: string
}

export interface FioRequest extends CoreFioRequest {
  fioWalletId?: string // the FIO wallet whose list holds the request
}

/** A wallet or token that a FIO address can be connected to. */
export interface FioConnectWalletItem {
  key: string
  id: string
  publicAddress: string
  symbolImage: string
  symbolImageDarkMono?: string
  name: string
  currencyCode: string
  chainCode: string
  fullCurrencyCode: string
  isConnected: boolean
}

/** The user's own name for a payment, which tells the payee who paid and what for. */
export interface FioSender {
  fioAddress: string // '' without one
  fioWallet?: ZelkCurrencyWallet // which owns it
  fioError: string
  memo: string
  memoError: string
  skipRecord?: boolean // the user pays without telling
}
