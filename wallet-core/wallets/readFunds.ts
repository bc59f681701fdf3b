/*
 * Reads the wallet's holding and returns functions that tell how much can be sent and whether a
 * given payment is covered. They work on the holding as it was when read, so each new payment
 * needs a fresh call. When a payment is to be replaced, its amounts are added back before anything
 * is compared.
 */
import type { WalletParts } from './WalletParts'
import { InsufficientFundsError, PendingFundsError } from '../../core-shim/types/errors'
import { toNative } from '../currencies/amounts'
import type { Asset } from '../currencies/assets'
import { lockedOf } from '../fio/stakes'
import { balanceOf, emptyHolding, isPending, spendableOf } from '../network/Holding'

export type Funds = Awaited<ReturnType<typeof readFunds>>

/** What the ledger says the wallet may spend now. The payment that is to be replaced counts as never made. */
export async function readFunds({ setup, owner, assets, view }: WalletParts, replacedTxid?: string) {
  const { io, network, plugin } = setup
  await network.reach()
  const found = await view.look()
  const holding = found?.holding ?? emptyHolding()
  const height = network.blocks.heightOf(plugin.pluginId)
  // Only a payment that this wallet sent and that is still pending can be replaced. It may have
  // several entries, one for each asset it moved.
  const replaced = holding.entries.filter((entry) => entry.txid === replacedTxid && entry.sent != null && isPending(entry, height))
  if (replacedTxid != null && replaced.length === 0) throw new Error('This payment can no longer be replaced')

  // Sent amounts are negative, so subtracting an entry of -105 gives 105 back.
  const givenBack = (asset: string) => replaced.reduce((sum, entry) => (entry.asset === asset ? sum - BigInt(entry.amount) : sum), 0n)
  const locked = holding.stakes == null ? 0n : lockedOf(holding.stakes, io.now())
  const lockedIn = (asset: string) => (asset === '' ? locked : 0n)
  const balance = ({ id }: Asset) => balanceOf(holding, id) + givenBack(id) - lockedIn(id)
  const spendable = ({ id }: Asset) => spendableOf(holding, id, height) + givenBack(id) - lockedIn(id)
  const reserve = BigInt(toNative(plugin.reserve ?? '0', plugin.digits) ?? 0)

  // A replacement takes over the nonce of the payment it replaces, so that the two compete for the
  // same place.
  return {
    address: found?.address ?? owner.address,
    nonce: replaced[0]?.sent?.nonce ?? holding.nonce,
    replaced: replaced.at(0),

    /** The largest amount that leaves enough for the fee. */
    getLargest: (asset: Asset, fee: bigint): bigint => spendable(asset) - (asset.id === '' ? reserve + fee : 0n),

    /** Throws when the wallet can't pay. */
    check(asset: Asset, amount: bigint, fee: bigint) {
      const isOwn = asset.id === ''
      // Sending 100 of the own currency with a fee of 5 and a reserve of 20 needs 125. For a
      // token, 100 of it and 5 of the own currency are enough.
      const total = isOwn ? amount + fee + reserve : amount
      if (balance(asset) < total) throw new InsufficientFundsError({ currencyCode: asset.code })
      if (!isOwn && balance(assets.own) < fee) throw new InsufficientFundsError({ currencyCode: assets.own.code, networkFee: fee.toString() })
      // Reached only when the balances would do, so what is lacking is money that is still
      // pending.
      if (spendable(asset) < total || (!isOwn && spendable(assets.own) < fee)) throw new PendingFundsError()
    },
  }
}
