/*
 * Empties the accounts of given private keys into one address, in a single payment with a single
 * fee. Each key is turned into its possible addresses, those with money become the sources, and
 * the fee is taken out of their sum. The result is signed but not sent. It carries no txJson, so
 * broadcastTx neither saves details for it nor holds the sync back.
 */
import { bytesToHex } from '@noble/hashes/utils.js'

import { chooseFee } from './chooseFee'
import type { WalletParts } from './WalletParts'
import { DustSpendError, InsufficientFundsError, PendingFundsError } from '../../core-shim/types/errors'
import type { ZelkSpendInfo, ZelkTransaction } from '../../core-shim/types/transaction'
import { toNative } from '../currencies/amounts'
import { curves } from '../currencies/keys/curves'
import { balanceOf, spendableOf } from '../network/Holding'
import { signPayment, txidOf, writePayment } from '../network/payment'

/** Brings the money of private keys into the wallet. The payment is signed at once, so that nobody has to keep the keys. */
export function makeSweep({ setup, owner, assets, state, view, wallet }: WalletParts) {
  const { io, network, plugin, deviceDescription } = setup
  const { form, pluginId: chain } = plugin

  async function findMoney(text: string) {
    const privateKey = plugin.sweeps ? form.readKey?.(text.trim()) : undefined
    if (privateKey == null) throw new Error('This is no private key of the wallet’s currency')
    const publicKey = curves[form.curve].publicKey(privateKey)
    const keys = { privateKey: bytesToHex(privateKey), publicKey: bytesToHex(publicKey) }
    // One key has an address for each format, and money may lie at several of them. The set drops
    // formats that lead to the same address.
    const addresses = new Set(Object.keys(form.paths).map((format) => form.toAddress({ privateKey, publicKey }, format)))
    const holdings = await Promise.all([...addresses].map((address) => network.find(chain, address)))
    return holdings.flatMap((found) => {
      // An account that names another public key can't be emptied with this one. One that names
      // none yet counts as the key's own.
      const isOurs = found != null && (found.holding.publicKey ?? keys.publicKey) === keys.publicKey
      // The wallet's own account is left out, or the sweep would pay from the wallet to itself.
      // Until the view has it, the owner's address stands for it.
      const isHere = found?.address === (view.get()?.address ?? owner.address)
      return isOurs && !isHere && balanceOf(found.holding, '') > 0n ? [{ ...found, keys }] : []
    })
  }

  return async function sweepPrivateKeys(spend: ZelkSpendInfo): Promise<ZelkTransaction> {
    await network.reach()
    const money = (await Promise.all((spend.privateKeys ?? []).map(findMoney))).flat()
    // Counted twice, a source of 5 would promise 10.
    const sources = [...new Map(money.map((source) => [source.address, source])).values()] // one key may come in two spellings
    const height = network.blocks.heightOf(chain)
    const from = sources.map(({ address, holding }) => ({ address, nonce: holding.nonce, amount: spendableOf(holding, '', height).toString() }))
    const { networkFee, feeRateUsed } = chooseFee(plugin, assets.own, spend, from.length)
    const amount = from.reduce((sum, source) => sum + BigInt(source.amount), 0n) - networkFee
    const total = sources.reduce((sum, { holding }) => sum + balanceOf(holding, ''), 0n)
    // The total includes money that still waits, and so separates too little from too early. With
    // a fee of 10, a balance of 8 is insufficient, while a balance of 50 with 5 spendable is
    // pending. Without any source the total is 0, which ends here as well.
    if (total <= networkFee) throw new InsufficientFundsError({ currencyCode: plugin.code })
    if (amount <= 0n) throw new PendingFundsError()
    if (amount < BigInt(toNative(plugin.smallest ?? '0', plugin.digits) ?? 0)) throw new DustSpendError()

    // Without a target, or with an empty one, the money goes to the wallet's current receiving
    // address.
    const address = form.readAddress(spend.spendTargets[0]?.publicAddress || state.get().address)?.publicAddress
    if (address == null) throw new Error('Invalid address')
    const hex = writePayment({ chain, asset: '', fee: networkFee.toString(), from, to: [{ address, amount: amount.toString() }] })
    return {
      txid: txidOf(hex),
      currencyCode: plugin.code,
      nativeAmount: amount.toString(),
      networkFee: networkFee.toString(),
      date: Math.floor(io.now() / 1000),
      blockHeight: 0,
      ourReceiveAddresses: [address],
      metadata: spend.metadata,
      signedTx: signPayment(
        hex,
        sources.map(({ keys }) => keys),
      ),
      networkFeeOption: spend.networkFeeOption ?? 'standard',
      feeRateUsed,
      deviceDescription,
      otherParams: {},
      wallet,
    }
  }
}
