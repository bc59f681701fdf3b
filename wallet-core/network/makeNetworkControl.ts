import { bytesToHex } from '@noble/hashes/utils.js'

import type { Holding } from './Holding'
import { addEntry, pageLength } from './Holding'
import type { Network } from './Network'
import { receive } from './owners'
import { secureRandom } from '../secureRandom'

export type NetworkControl = ReturnType<typeof makeNetworkControl>

interface Receipt {
  pluginId: string
  address: string
  amount: string // native
  asset?: string // a token's contract
  date?: number // Unix seconds; absent: now, and the next block confirms it
}

type Payment = Parameters<typeof receive>[2]

/** The outside world, for tests and development. */
export function makeNetworkControl(network: Network) {
  async function addMany(receipts: Receipt[], add: (holding: Holding, address: string, payment: Payment) => void): Promise<string[]> {
    const txids: string[] = []
    // One change moves one page out of a holding at most.
    for (let start = 0; start < receipts.length; start += pageLength) {
      await network.change(async (draft) => {
        for (const { pluginId, address, amount, asset = '', date } of receipts.slice(start, start + pageLength)) {
          const now = network.momentOf(pluginId)
          const height = date == null ? now.height + 1 : Math.max(1, now.height - Math.max(0, Math.floor((now.seconds - date) / 60)))
          const txid = bytesToHex(secureRandom(32))
          const { holding } = await draft.open(pluginId, address)
          add(holding, address, { txid, asset: asset.toLowerCase(), amount, date: date ?? now.seconds, height })
          txids.push(txid)
        }
      })
    }
    return txids
  }
  const payInMany = (receipts: Receipt[]) => addMany(receipts, receive)

  return {
    /** Makes a block on every chain: what waits is confirmed. */
    makeBlock: () => network.blocks.make(),

    /** Somebody pays in. */
    payIn: async (receipt: Receipt) => (await payInMany([receipt]))[0],
    /** A whole history at once: oldest first, thousands in a second. */
    payInMany,
    /** The same for payments that an address has sent, without their details. */
    payOutMany: (payments: Receipt[]) =>
      addMany(payments, (holding, address, { amount, ...payment }) =>
        addEntry(holding, { ...payment, amount: `-${amount}`, fee: '0', received: [], sent: { nonce: holding.nonce++, to: [{ address, amount }] } }),
      ),

    /** Every answer of the network takes that many milliseconds. */
    delay(milliseconds: number) {
      network.line.wait = async () => {
        if (milliseconds > 0) await new Promise((resolve) => setTimeout(resolve, milliseconds))
      }
    },
    /** Nobody gets an answer before `answer` is called, except who asks after `delay`. */
    hang() {
      const hanging = { answer: () => {}, isAsked: false }
      const answered = new Promise<void>((resolve) => (hanging.answer = resolve))
      network.line.wait = () => {
        hanging.isAsked = true
        return answered
      }
      return hanging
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
    /** The next payment arrives, but its sender doesn't hear of it. */
    loseAnswer() {
      network.line.loseAnswer = true
    },
    cut() {
      network.line.cut = true
    },
    restore() {
      network.line.cut = false
    },
  }
}
