import type { FeeRule } from './FeeRule'
import type { KeyForm } from './KeyForm'
import type { ZelkCurrencyInfo } from '../../core-shim/types/currencyInfo'

/** What sets one currency apart. Amounts are whole coins. */
export interface CurrencyRow {
  pluginId: string
  code: string
  name: string
  digits: number
  symbol?: string
  units?: { [name: string]: { digits: number; symbol: string } } // further ones
  explorers: [transaction: string, address?: string, xpub?: string]
  form: KeyForm
  fee: FeeRule
  firstPayment: string // what the network gives a new wallet
  schemes?: string[] // of its links, when they aren't the plug-in's id; the first one is for writing
  chainId?: number // in links of the ethereum family
  smallest?: string // the least that one payment may carry
  reserve?: string // stays in the wallet
  memo?: { maxLength: number; kind?: 'uint32' | 'uint64' }
  electrumServers?: string[]
  errorCodes?: string[]
  activationCosts?: { [currencyCode: string]: string } // of a paid account
  invoices?: true // pays invoices
  sweeps?: true
  showsKey?: true // shows its public key
  imports?: true // seeds and private keys
  importsOnly?: true // no new wallets
  replaces?: true // a waiting payment can be sent again with a higher fee
  settings?: ZelkCurrencyInfo['defaultSettings']
}
