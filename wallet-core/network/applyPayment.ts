import { hexToBytes } from '@noble/hashes/utils.js'

import { fillOrder } from './fillOrder'
import type { Entry, Order } from './Holding'
import { addEntry, dropEntries, isPending, spendableOf } from './Holding'
import type { Draft, Found } from './ledgerFiles'
import type { Moment } from './owners'
import type { Payment, SignedPayment } from './payment'
import { PaymentRefusedError } from '../../core-shim/types/errors'
import { currencyPlugins } from '../currencies/plugins'
import { applyFioAction } from '../fio/applyFioAction'
import { lockedOf } from '../fio/stakes'

const refuse = (reason: string) => new PaymentRefusedError(`The network refused the payment: ${reason}`)
const sum = (list: Array<{ amount: string }>) => list.reduce((total, { amount }) => total + BigInt(amount), 0n)

function isBalanced({ action, asset, fee, from, to }: Payment): boolean {
  if (![fee, ...from.map(({ amount }) => amount), ...to.map(({ amount }) => amount)].every((amount) => /^\d+$/.test(amount))) return false
  return (from.length > 0 || action != null) && sum(from) === sum(to) + (asset === '' ? BigInt(fee) : 0n)
}

/** Money that no wallet has come for yet belongs to the key that makes the address. */
function isKeyOf(chain: string, address: string, publicKey: string): boolean {
  const { form, sweeps } = currencyPlugins[chain]
  const keys = { publicKey: hexToBytes(publicKey), privateKey: new Uint8Array() }
  return sweeps === true && Object.keys(form.paths).some((format) => form.toAddress(keys, format) === address)
}

const isEnough = ({ asset = '', price }: Order, paidIn: string, amount: string) => asset === paidIn && BigInt(amount) >= BigInt(price)

/** A payment takes the place of a waiting one only when it names it, has its number and pays a higher fee. */
async function replace(draft: Draft, payment: Payment, { holding }: Found, height: number) {
  const { chain, fee, from, replaces } = payment
  const old = holding.entries.find((entry) => entry.txid === replaces && entry.sent?.nonce === from[0].nonce && isPending(entry, height))
  if (old?.sent == null || from.length > 1 || BigInt(fee) <= BigInt(old.fee)) throw refuse('already spent')
  dropEntries(holding, old.txid)
  for (const { address } of old.sent.to) {
    const found = await draft.find(chain, address)
    if (found == null) continue
    dropEntries(found.holding, old.txid)
    // What it has bought is out of the network's hands.
    const { order } = found.holding
    if (order?.paidBy === old.txid && !payment.to.some((output) => output.address === address && isEnough(order, payment.asset, output.amount))) {
      throw refuse('already spent')
    }
  }
}

export async function applyPayment(draft: Draft, { txid, payment, publicKeys }: SignedPayment, momentOf: (chain: string) => Moment) {
  const { chain, asset, fee, from, to } = payment
  const { height, seconds } = momentOf(chain)
  if (currencyPlugins[chain] == null || !isBalanced(payment)) throw refuse('wrong amounts')

  const lines = new Map<Found, Entry>()
  const lineOf = (found: Found) => {
    const line = lines.get(found) ?? { txid, asset, amount: '0', fee: '0', date: seconds, height: height + 1, received: [] }
    lines.set(found, line)
    return line
  }

  for (const [i, { address, nonce, amount }] of from.entries()) {
    const payer = await draft.open(chain, address)
    const { holding } = payer
    if (holding.entries.some((entry) => entry.txid === txid && entry.height >= 0)) return // it came twice
    if (!(holding.publicKey == null ? isKeyOf(chain, address, publicKeys[i]) : holding.publicKey === publicKeys[i])) throw refuse('wrong key')
    if (nonce > holding.nonce) throw refuse('an earlier payment is missing')
    if (nonce < holding.nonce) await replace(draft, payment, payer, height)
    const locked = asset === '' && holding.stakes != null ? lockedOf(holding.stakes, seconds * 1000) : 0n
    if (spendableOf(holding, asset, height) - locked < BigInt(amount)) throw refuse('insufficient funds')
    holding.nonce = Math.max(holding.nonce, nonce + 1)

    const line = lineOf(payer)
    line.amount = (BigInt(line.amount) - BigInt(amount)).toString()
    if (i > 0) continue
    Object.assign(line, { fee, sent: { nonce, to } })
    if (asset !== '' && spendableOf(holding, '', height) < BigInt(fee)) throw refuse('insufficient funds')
  }

  const orders: Order[] = []
  for (const { address, amount } of to) {
    const payee = await draft.open(chain, address)
    const line = lineOf(payee)
    line.amount = (BigInt(line.amount) + BigInt(amount)).toString()
    line.received.push(address)

    const { order } = payee.holding
    if (order == null) continue
    if (order.paidBy == null) {
      if (!isEnough(order, asset, amount)) throw refuse('this is less than was ordered')
      orders.push(order)
    } else if (order.paidBy !== payment.replaces) throw refuse('this is paid for already')
    order.paidBy = txid
  }

  for (const [{ holding }, line] of lines) {
    addEntry(holding, line)
    if (asset !== '' && line.sent != null && fee !== '0') addEntry(holding, { ...line, asset: '', amount: `-${fee}`, sent: { ...line.sent, to: [] } })
  }
  if (payment.action != null) await applyFioAction(draft, payment.action, BigInt(fee), publicKeys, momentOf(chain), txid)
  for (const order of orders) await fillOrder(draft, order, txid, momentOf)
}
