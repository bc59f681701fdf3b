/*
 * Quotes what a new account costs in another currency and passes on the payment for it. A quote
 * picks the paying currency by its code, checks the requested name, derives a fresh address in
 * that currency and places an order that ties the address to this wallet's key, the name and the
 * price. The order is placed last, so a refused currency, key or name leaves nothing on the
 * network.
 */
import { checkAccountName } from './makeConfigMethods'
import type { WalletSetup } from './WalletSetup'
import type { ActivationWalletMethods } from '../../core-shim/types/otherMethods'
import { addressAt } from '../currencies/addressAt'
import { toNative } from '../currencies/amounts'
import type { WalletKeys } from '../currencies/keys/makeKeys'
import { currencyPlugins } from '../currencies/plugins'

/**
 * In seconds, like expireTime: a quote made at second 1000 runs out at 2800.
 */
const quoteTime = 30 * 60

/** Accounts that cost money: the network opens them when a payment in another currency arrives. */
export function makeActivation({ io, network, plugin, info }: WalletSetup, home: string): ActivationWalletMethods {
  const { pluginId: chain, code, activationCosts = {} } = plugin
  const { publicKey } = info.keys as WalletKeys

  return {
    async getAccountActivationQuote({ requestedAccountName, currencyCode, activePublicKey }) {
      const payer = Object.values(currencyPlugins).find((other) => other.code === currencyCode)
      const amount = activationCosts[currencyCode]
      if (payer == null || amount == null || currencyCode === code) throw new Error(`${currencyCode} cannot pay for an account`)
      if (activePublicKey !== home) throw new Error('The account must belong to this wallet')
      await checkAccountName(plugin, network, requestedAccountName)

      // Nobody needs the key: what the network earns stays where it is.
      const paymentAddress = addressAt(payer.form, await payer.makeKeys(io), 0)
      await network.placeOrder(payer.pluginId, paymentAddress, {
        owner: { chain, address: home, publicKey },
        name: chain === 'hedera' ? '' : requestedAccountName,
        price: toNative(amount, payer.digits) ?? '0',
        firstPayment: toNative(plugin.firstPayment, plugin.digits) ?? '0',
      })
      const expireTime = Math.floor(io.now() / 1000) + quoteTime
      // The exchangeAmount comes from the same table under the chain's own code, and is undefined
      // where the table has no such entry.
      return { paymentAddress, amount, currencyCode, exchangeAmount: activationCosts[code], expireTime }
    },

    async submitActivationPayment(signed) {
      // Through its wallet the payment also gets its details saved and is held back from the sync;
      // a bare one is just sent.
      if (signed.wallet != null) return await signed.wallet.broadcastTx(signed)
      await network.send(signed.signedTx)
      return signed
    },
  }
}
