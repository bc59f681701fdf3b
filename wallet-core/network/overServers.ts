import type { Network } from './Network'
import type { ZelkCurrencyConfig } from '../../core-shim/types/currencyConfig'
import { NetworkError } from '../../core-shim/types/errors'

/** The network as a wallet reaches it over the servers that its user chose. Only the currency's default ones answer. */
export function overServers(network: Network, config: ZelkCurrencyConfig): Network {
  const { electrumServers: known = [] } = config.currencyInfo.defaultSettings ?? {}
  if (known.length === 0) return network

  function isReachable() {
    const { disableFetchingServers = false, electrumServers = [] } = config.userSettings ?? {}
    return !disableFetchingServers || electrumServers.some((server) => known.includes(server))
  }
  const ifReachable =
    <Values extends unknown[], Result>(job: (...values: Values) => Promise<Result>) =>
    async (...values: Values): Promise<Result> => {
      if (!isReachable()) throw new NetworkError()
      return await job(...values)
    }
  return {
    ...network,
    reach: ifReachable(network.reach),
    join: ifReachable(network.join),
    joinAddress: ifReachable(network.joinAddress),
    send: ifReachable(network.send),
    placeOrder: ifReachable(network.placeOrder),
  }
}
