import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

import type { AccountOrder, Entry, Holding, Owner } from './Holding'
import { addEntry } from './Holding'
import type { Draft } from './ledgerFiles'

export const hash = (text: string) => bytesToHex(sha256(utf8ToBytes(text)))
const firstPaymentAge = 20 // minutes and blocks

export interface Moment {
  height: number
  seconds: number
}

export function receive(holding: Holding, address: string, payment: Pick<Entry, 'txid' | 'asset' | 'amount' | 'date' | 'height'>) {
  addEntry(holding, { ...payment, fee: '0', received: [address] })
}

/** Every new owner finds a payment that is older than the wallet. */
function take(holding: Holding, address: string, publicKey: string, amount: string, { height, seconds }: Moment) {
  holding.publicKey = publicKey
  if (amount === '0') return
  const age = { date: seconds - firstPaymentAge * 60, height: height - firstPaymentAge }
  receive(holding, address, { txid: hash(`first ${publicKey} ${address}`), asset: '', amount, ...age })
  holding.entries.unshift(...holding.entries.splice(-1))
}

/** The wallet of an address comes for what is paid there. */
export async function joinOwner(draft: Draft, { chain, address, publicKey }: Owner, firstPayment: string, moment: Moment) {
  const { holding } = await draft.open(chain, address)
  if (holding.publicKey == null) take(holding, address, publicKey, firstPayment, moment)
}

/** A further address of an owner. What was paid there before comes along. */
export async function joinAddress(draft: Draft, owner: Owner, address: string, index: number, readPages: (holding: Holding) => Promise<Entry[][]>) {
  const known = await draft.find(owner.chain, address)
  const { holding } = await draft.open(owner.chain, owner.address)
  holding.lastIndex = Math.max(holding.lastIndex ?? 0, index)
  if (known?.holding.publicKey != null) return
  for (const entry of known == null ? [] : [...(await readPages(known.holding)).flat(), ...known.holding.entries]) {
    if (entry.height < 0) holding.entries.push(entry)
    else addEntry(holding, entry)
  }
  draft.point(owner.chain, address, owner.address)
}

export class AccountTakenError extends Error {
  name = 'ErrorAccountUnavailable'
  constructor() {
    super('This account is no longer available')
  }
}

/** Gives a name to a public key. */
export async function openAccount(draft: Draft, { owner, name, firstPayment }: AccountOrder, moment: Moment) {
  const { chain, address, publicKey } = owner
  let number = 1_000_000 + (parseInt(hash(publicKey).slice(0, 8), 16) % 9_000_000)
  while (name === '' && (await draft.find(chain, `0.0.${number}`)) != null) number += 1
  const account = name === '' ? `0.0.${number}` : name
  if ((await draft.find(chain, account)) != null || (await draft.find(chain, address)) != null) throw new AccountTakenError()

  take((await draft.open(chain, account)).holding, account, publicKey, firstPayment, moment)
  draft.point(chain, address, account)
}
