/*
 * Builds the extra methods of a currency's configuration, and holds the name check that
 * validateAccount shares with the activation quote. The plugin decides the set: fio has its own, a
 * currency without activationCosts has none, and the others answer from that table, whose keys are
 * currency codes.
 */
import type { ZelkCurrencyConfig } from '../../core-shim/types/currencyConfig'
import type { CurrencyPlugin } from '../currencies/CurrencyPlugin'
import { makeFioConfig } from '../fio/makeFioConfig'
import type { CoreIo } from '../io'
import type { Network } from '../network/Network'
import { AccountTakenError } from '../network/owners'

class AccountNameError extends Error {
  name = 'ErrorInvalidAccountName'
}

/** Rejects a name that nobody can buy on this chain, or that somebody has. */
export async function checkAccountName({ pluginId, form }: CurrencyPlugin, network: Network, name: string) {
  await network.reach()
  if (pluginId === 'hedera') return // its network chooses the account's number
  // The form is checked before the ledger is asked, so a malformed name is told apart from a taken
  // one.
  if (form.readAddress(name) == null) throw new AccountNameError('Account names have 12 letters: a to z and 1 to 5')
  if ((await network.find(pluginId, name)) != null) throw new AccountTakenError()
}

/** What an account's configuration of this currency can do beside the usual. */
export function makeConfigMethods(plugin: CurrencyPlugin, network: Network, io: CoreIo, accountId: string): ZelkCurrencyConfig['otherMethods'] {
  const { pluginId, code, activationCosts } = plugin
  if (pluginId === 'fio') return makeFioConfig(network, io, accountId)
  if (activationCosts == null) return
  return {
    async getActivationSupportedCurrencies() {
      await network.reach()
      // The table may also list the chain's own code, which the quote reads as its exchangeAmount
      // but which can't pay.
      const codes = Object.keys(activationCosts).filter((payer) => payer !== code)
      return { result: Object.fromEntries(codes.map((payer) => [payer, true])) }
    },
    async getActivationCost(currencyCode) {
      await network.reach()
      const cost = activationCosts[currencyCode]
      if (cost == null) throw new Error(`${currencyCode} cannot pay for an account`)
      return cost
    },
    async validateAccount(name: string): Promise<any> {
      // A name that won't do is told by the error thrown here, so the result has just one value.
      await checkAccountName(plugin, network, name)
      return { result: 'AccountAvailable' }
    },
  }
}
