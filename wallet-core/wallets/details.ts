import type { WalletSetup } from './WalletSetup'
import type { ZelkMetadata, ZelkTransaction } from '../../core-shim/types/transaction'

/** What the ledger doesn't know about a transaction. */
export interface Details {
  metadata?: { [currencyCode: string]: ZelkMetadata }
  sent?: Partial<ZelkTransaction>
}
type Shard = { [txid: string]: Details }

const letters = Array.from('0123456789abcdef')
const placeOf = (letter: string) => `details/${letter}`

/** Sixteen small files by the first digit of the txid, read when first asked for. */
export function openDetails({ io, files, info }: Pick<WalletSetup, 'io' | 'files' | 'info'>) {
  const topic = `details ${info.id}`
  let shards = new Map<string, Shard>()
  const unwatch = io.watchOthers?.((told) => {
    if (told === topic) shards = new Map()
  })

  async function load(needed: string[]): Promise<void> {
    const missing = [...new Set(needed)].filter((letter) => !shards.has(letter))
    if (missing.length === 0) return
    const before = shards
    const texts = await files.readMany(missing.map(placeOf))
    if (shards !== before) return await load(needed) // another tab has changed them meanwhile
    // A change that was made meanwhile is newer.
    missing.forEach((letter, i) => shards.has(letter) || shards.set(letter, JSON.parse(texts[i] ?? '{}')))
  }

  return {
    load: (txids: string[]) => load(txids.map((txid) => txid[0])),
    loadAll: () => load(letters),
    /** Of a loaded transaction. */
    get: (txid: string): Details => shards.get(txid[0])?.[txid] ?? {},
    update: (txid: string, change: (details: Details) => Details): Promise<void> =>
      io.withLock(topic, async () => {
        const shard: Shard = JSON.parse((await files.read(placeOf(txid[0]))) ?? '{}')
        const next = { ...shard, [txid]: change(shard[txid] ?? {}) }
        await files.write(placeOf(txid[0]), JSON.stringify(next))
        shards.set(txid[0], next)
        io.tellOthers?.(topic)
      }),
    close: () => unwatch?.(),
  }
}
