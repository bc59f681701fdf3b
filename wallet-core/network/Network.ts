import { NetworkError } from '../../core-shim/types/errors'
import type { CoreIo } from '../io'
import { applyPayment } from './applyPayment'
import { makeBlocks } from './blocks'
import type { Order, Owner } from './Holding'
import { makeLedgerFiles } from './ledgerFiles'
import { joinAddress, joinOwner } from './owners'
import { readSignedPayment } from './payment'

export type Network = ReturnType<typeof makeNetwork>

/** One ledger for all chains and all accounts of the device. */
export function makeNetwork(io: CoreIo) {
  const blocks = makeBlocks(io)
  const watchers = new Map<string, Set<() => void>>()
  const topicOf = (chain: string, publicKey: string) => `ledger ${chain} ${publicKey}`
  const tell = (topic: string) => [...(watchers.get(topic) ?? [])].forEach((callback) => callback())
  io.watchOthers?.(tell)

  const files = makeLedgerFiles(io, blocks.heightOf, (chain, publicKey) => {
    tell(topicOf(chain, publicKey))
    io.tellOthers?.(topicOf(chain, publicKey))
  })
  const momentOf = (chain: string) => ({ height: blocks.heightOf(chain), seconds: Math.floor(io.now() / 1000) })

  /** The line to the network, for tests to cut or slow down. */
  const line = { cut: false, wait: async () => {}, lockedProviders: new Set<string>(), failApproval: false, loseAnswer: false }
  async function reach() {
    await line.wait()
    if (line.cut) throw new NetworkError()
    await blocks.keep().catch(() => {}) // a full device still tells what it knows
  }

  return {
    blocks,
    line,
    reach,
    momentOf,
    change: files.change,

    /** Tells when something changed in what an owner holds. */
    watch({ chain, publicKey }: Owner, callback: () => void) {
      const topic = topicOf(chain, publicKey)
      const group = watchers.get(topic) ?? new Set()
      watchers.set(topic, group.add(callback))
      return () => {
        if (group.delete(callback) && group.size === 0) watchers.delete(topic)
      }
    },
    /** What the device knows already; `reach` first for what the network says now. */
    find: files.find,
    readPages: files.readPages,
    readRecords: files.readRecords,

    /** The owner's first appearance. Who is known already changes nothing. */
    async join(owner: Owner, firstPayment: string) {
      await reach()
      await files.change((draft) => joinOwner(draft, owner, firstPayment, momentOf(owner.chain)))
    },
    async joinAddress(owner: Owner, address: string, index: number) {
      await reach()
      await files.change((draft) => joinAddress(draft, owner, address, index, ({ pages }) => files.readPages(owner.chain, address, 0, pages)))
    },

    /** Sending the same payment again does no harm. */
    async send(signedHex: string): Promise<string> {
      await reach()
      const signed = readSignedPayment(signedHex)
      await files.change((draft) => applyPayment(draft, signed, momentOf))
      if (line.loseAnswer) {
        line.loseAnswer = false
        throw new NetworkError()
      }
      return signed.txid
    },

    /** The payment that arrives at the address will buy what the order says. */
    async placeOrder(chain: string, address: string, order: Order) {
      await reach()
      await files.change(async (draft) => {
        const { holding } = await draft.open(chain, address)
        holding.order = order
      })
    },
  }
}
