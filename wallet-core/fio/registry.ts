import { isFioAddress } from '../../core-shim/types/fioNames'
import type { Connection, FioRequest } from '../../core-shim/types/otherMethods'

/** What the ledger keeps of names. Owners are written as their wallets' addresses. */
export interface AddressRecord {
  owner: string
  bundledTxs: number
  connections: { [chainAndToken: string]: string }
  isUsed?: true // in requests or records, which a new owner must not inherit
}
export interface DomainRecord {
  owner: string
  expires: number // milliseconds
  isPublic: boolean
}
export interface OwnerRecord {
  addresses: string[] // the first is the default sender
  domains: string[]
  received: number[] // open requests, newest first
  sent: number[]
  recordPages: number
  actions?: string[] // txids of the newest ones, by which their sender finds out whether they have arrived
}
export type RequestRecord = FioRequest & { payeeOwner: string; payerOwner: string; txid?: string }
export interface PaymentRecord {
  payer_fio_address: string
  payee_fio_address: string
  content: { obt_id: string; memo: string }
}

export const placeOf = {
  address: (name: string) => `fio/address/${name.toLowerCase()}`,
  domain: (name: string) => `fio/domain/${name.toLowerCase()}`,
  owner: (owner: string) => `fio/owner/${owner}`,
  request: (id: number) => `fio/request/${id}`,
  records: (owner: string, page: number) => `fio/records/${owner}/${page}`,
  counter: 'fio/counter',
  freeAddress: (accountId: string) => `fio/free/${accountId}`,
}

export const emptyOwner = (): OwnerRecord => ({ addresses: [], domains: [], received: [], sent: [], recordPages: 0 })

/** To new addresses an expired domain doesn't exist. */
export const isInForce = (record: DomainRecord | undefined, now: number): record is DomainRecord => record != null && record.expires >= now
/** An address may be only so long: none fits on a very long domain. */
export const hasRoom = (domain: string): boolean => isFioAddress(`a@${domain}`)

/** Everybody may have an address there, and the first one is free. */
export const sharedDomain = 'zelk'

/** What the network does for a wallet beside payments. */
export type FioAction =
  | { name: 'registerFioAddress'; fioAddress: string; owner: string }
  | { name: 'registerFioDomain'; fioDomain: string; owner: string }
  | { name: 'renewFioDomain'; fioDomain: string }
  | { name: 'setFioDomainVisibility'; fioDomain: string; isPublic: boolean }
  | { name: 'addBundledTransactions'; fioAddress: string; bundleSets: number }
  | { name: 'addPublicAddresses' | 'removePublicAddresses'; fioAddress: string; publicAddresses: Connection[] }
  | { name: 'requestFunds'; payerFioAddress: string; payeeFioAddress: string; content: FioRequest['content'] }
  | { name: 'cancelFundsRequest' | 'rejectFundsRequest'; fioRequestId: number }
  | { name: 'recordObtData'; payerFioAddress: string; payeeFioAddress: string; obtId: string; memo: string; fioRequestId?: number }
  | { name: 'transferFioAddress'; fioAddress: string; to: string }
  | { name: 'transferFioDomain'; fioDomain: string; to: string }
  | { name: 'stakeFioTokens' | 'unStakeFioTokens'; fioAddress: string; amount: string; time: number }

const coin = 1_000_000_000
/** Native units. */
export const fioFees: { [name in FioAction['name']]: number } = {
  registerFioAddress: 40 * coin,
  registerFioDomain: 400 * coin,
  renewFioDomain: 400 * coin,
  setFioDomainVisibility: coin,
  addBundledTransactions: 4 * coin,
  addPublicAddresses: coin,
  removePublicAddresses: coin,
  requestFunds: coin,
  cancelFundsRequest: coin,
  rejectFundsRequest: coin,
  recordObtData: coin,
  transferFioAddress: 5 * coin,
  transferFioDomain: 5 * coin,
  stakeFioTokens: coin,
  unStakeFioTokens: coin,
}
/** What a name pays with its bundled transactions, as long as it has enough of them. */
export const bundledCosts: { [name in FioAction['name']]?: number } = {
  addPublicAddresses: 1,
  removePublicAddresses: 1,
  requestFunds: 2,
  cancelFundsRequest: 1,
  rejectFundsRequest: 1,
  recordObtData: 2,
  stakeFioTokens: 1,
  unStakeFioTokens: 1,
}
export const bundleSize = 100
const year = 365 * 24 * 60 * 60 * 1000
/** A new domain has no date yet. */
export const renewed = (now: number, expires = 0): number => Math.max(expires, now) + year

/** The network's answer to a question about names, which the app knows by its label. */
export const fioError = (labelCode: string, message: string): Error => Object.assign(new Error(message), { labelCode })
