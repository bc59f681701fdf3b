import type { Order } from './Holding'
import type { Draft } from './ledgerFiles'
import type { Moment } from './owners'
import { hash, openAccount, receive } from './owners'
import { registerAddress, registerDomain } from '../fio/applyFioAction'

/** Hands out what a payment has bought, in the same change as the payment. */
export async function fillOrder(draft: Draft, order: Order, txid: string, momentOf: (chain: string) => Moment) {
  if ('owner' in order) return await openAccount(draft, order, momentOf(order.owner.chain))
  if ('fioName' in order) {
    const now = momentOf('fio').seconds * 1000
    const { fioName, ownerAddress } = order
    if (fioName.includes('@')) return await registerAddress(draft, fioName, ownerAddress, [ownerAddress], now)
    return await registerDomain(draft, fioName, ownerAddress, now)
  }
  const { chain, address, asset, amount } = order.payout
  const { height, seconds } = momentOf(chain)
  const { holding } = await draft.open(chain, address)
  receive(holding, address, { txid: hash(`payout ${txid}`), asset, amount, date: seconds, height: height + 1 })
}
