import { bytesToHex } from '@noble/hashes/utils.js'

import type { Network } from './Network'
import { receive } from './owners'
import { secureRandom } from '../secureRandom'

export type NetworkControl = ReturnType<typeof makeNetworkControl>

/** The outside world, for tests and development. */
export function makeNetworkControl(network: Network) {
  return {
    /** Makes a block on every chain: what waits is confirmed. */
    makeBlock: () => network.blocks.make(),

    /** Somebody pays in. `asset` is a token's contract; amounts are native. */
    async payIn({ pluginId, address, amount, asset = '' }: { pluginId: string; address: string; amount: string; asset?: string }) {
      const { height, seconds } = network.momentOf(pluginId)
      const txid = bytesToHex(secureRandom(32))
      await network.change(async (draft) => {
        const found = await draft.open(pluginId, address)
        receive(found.holding, address, { txid, asset: asset.toLowerCase(), amount, date: seconds, height: height + 1 })
      })
      return txid
    },

    /** Every answer of the network takes that many milliseconds. */
    delay(milliseconds: number) {
      network.line.delay = milliseconds
    },
    /** An exchange provider doesn't serve this region. */
    lockProvider(pluginId: string, locked = true) {
      if (locked) network.line.lockedProviders.add(pluginId)
      else network.line.lockedProviders.delete(pluginId)
    },
    /** The next approval of a quote is refused. */
    failApproval() {
      network.line.failApproval = true
    },
    cut() {
      network.line.cut = true
    },
    restore() {
      network.line.cut = false
    },
  }
}
