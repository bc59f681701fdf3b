import type { Stakes } from '../fio/stakes'

/** One line of a holding's history. */
export interface Entry {
  txid: string
  asset: string // '' is the chain's own currency, otherwise a token's contract
  amount: string // by how much the balance changed, with the fee
  fee: string // in the chain's own currency
  date: number // Unix seconds
  height: number // the block it goes into; -1 once another payment took its place
  received: string[] // the holding's addresses that were paid
  sent?: { nonce: number; to: Output[] }
}
export interface Output {
  address: string
  amount: string
  memo?: string
}

/** What the ledger keeps for one owner, however many addresses lead there. */
export interface Holding {
  publicKey?: string // signs its payments; unknown until a wallet comes for the money
  nonce: number // number of the next payment
  balances: { [asset: string]: string }
  pages: number // older entries lie in pages of their own, which never change
  entries: Entry[] // oldest first
  lastIndex?: number // of the newest address, where an owner has many
  order?: Order
  stakes?: Stakes
}
/** What the first payment that arrives here buys. */
export type Order = (AccountOrder | PayoutOrder | NameOrder) & {
  price: string
  asset?: string // that pays the price; the chain's own currency without it
  paidBy?: string
}
/** An account on another chain. */
export interface AccountOrder {
  owner: Owner
  name: string // '' lets the network choose
  firstPayment: string
}
/** Another currency. */
export interface PayoutOrder {
  payout: { chain: string; address: string; asset: string; amount: string }
}
/** An address or a domain. */
export interface NameOrder {
  fioName: string
  ownerAddress: string
}
export interface Owner {
  chain: string
  address: string // the first one, or the public key as text where the network hands out names
  publicKey: string
}

export const pageLength = 100

export const emptyHolding = (): Holding => ({ nonce: 0, balances: {}, pages: 0, entries: [] })

export const balanceOf = (holding: Holding, asset: string): bigint => BigInt(holding.balances[asset] ?? 0)

export const isPending = (entry: Entry, height: number) => entry.height > height

export const countEntries = ({ pages, entries }: Holding) => pages * pageLength + entries.length

/** What may be spent: everything but receipts that no block holds yet. */
export function spendableOf(holding: Holding, asset: string, height: number): bigint {
  const waiting = holding.entries.filter((entry) => entry.asset === asset && isPending(entry, height)).map(({ amount }) => BigInt(amount))
  return waiting.reduce((rest, amount) => (amount > 0n ? rest - amount : rest), balanceOf(holding, asset))
}

export function addEntry(holding: Holding, entry: Entry) {
  holding.entries.push(entry)
  holding.balances[entry.asset] = (balanceOf(holding, entry.asset) + BigInt(entry.amount)).toString()
}

/** Takes a payment back that another one replaces. */
export function dropEntries(holding: Holding, txid: string) {
  for (const entry of holding.entries) {
    if (entry.txid !== txid || entry.height < 0) continue
    holding.balances[entry.asset] = (balanceOf(holding, entry.asset) - BigInt(entry.amount)).toString()
    entry.height = -1
  }
}

/** Moves a full page of settled entries out, so that the holding stays quick to read and write. */
export function takePage(holding: Holding, height: number): Entry[] | undefined {
  const page = holding.entries.slice(0, pageLength)
  if (holding.entries.length < pageLength * 1.5 || page.some((entry) => isPending(entry, height))) return
  holding.entries = holding.entries.slice(pageLength)
  holding.pages += 1
  return page
}
