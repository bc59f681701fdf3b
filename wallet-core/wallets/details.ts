import type { WalletSetup } from './WalletSetup'
import type { ZelkMetadata, ZelkTransaction } from '../../core-shim/types/transaction'
import type { Entry } from '../network/Holding'

export interface SavedMetadata extends ZelkMetadata {
  fiat?: string // of `amountFiat`, where the wallet has had several
}
/** What the ledger doesn't know about a transaction. */
export interface Details {
  metadata?: { [currencyCode: string]: SavedMetadata }
  sent?: Partial<ZelkTransaction>
}
type File = { [txid: string]: Details }
type Reader = (entry: Entry) => Details

const perFile = 16
const filesAtOnce = 8 // a few milliseconds of work for one turn of the event loop

/** A sent payment has its number before it leaves. */
export const placeOfSent = (nonce: number) => `details/sent/${Math.floor(nonce / perFile)}`
const oldPlaces = Array.from('0123456789abcdef', (letter) => `details/${letter}`)

interface Ledger {
  /** The page of the ledger that holds a receipt. */
  pageOf(entry: Entry): number
  readAll(): Promise<Entry[]>
}

/** Payments that are neighbours in the history share a small file, so a save and a page of rows cost the same however many there are. */
export function openDetails({ io, files, info }: Pick<WalletSetup, 'io' | 'files' | 'info'>, { pageOf, readAll }: Ledger) {
  const topic = `details ${info.id}`
  let known = new Map<string, File>()
  let sorted: Promise<void> | undefined
  const unwatch = io.watchOthers?.((told) => {
    if (told === topic) known = new Map()
  })
  const placeOf = (entry: Entry) => (entry.sent == null ? `details/received/${pageOf(entry)}` : placeOfSent(entry.sent.nonce))
  const readFile = async (place: string): Promise<File> => JSON.parse((await files.read(place)) ?? '{}')

  /** The first versions spread all details over sixteen files, which grew with every payment. */
  async function sortOldFiles() {
    if ((await files.readMany(oldPlaces)).every((text) => text == null || text === '{}')) return
    const entries = new Map((await readAll()).map((entry) => [entry.txid, entry]))
    await io.withLock(topic, async () => {
      for (const oldPlace of oldPlaces) {
        const moved = new Map<string, File>()
        const rest: File = {}
        for (const [txid, details] of Object.entries(await readFile(oldPlace))) {
          const entry = entries.get(txid)
          if (entry == null) rest[txid] = details
          else moved.set(placeOf(entry), { ...moved.get(placeOf(entry)), [txid]: details })
        }
        // What was saved since is newer.
        for (const [place, file] of moved) await files.write(place, JSON.stringify({ ...file, ...(await readFile(place)) }))
        if (moved.size > 0) await files.write(oldPlace, JSON.stringify(rest))
      }
      known = new Map()
    })
  }
  function settle(): Promise<void> {
    sorted ??= sortOldFiles().catch((error) => {
      sorted = undefined
      throw error
    })
    return sorted
  }

  async function load(entries: Entry[]): Promise<Reader> {
    if (entries.length === 0) return () => ({})
    await settle()
    const places = [...new Set(entries.map(placeOf))]
    const seen = known
    const missing = places.filter((place) => !seen.has(place))
    for (let start = 0; start < missing.length; start += filesAtOnce) {
      const some = missing.slice(start, start + filesAtOnce)
      const texts = await files.readMany(some)
      // A change that was made meanwhile is newer.
      some.forEach((place, i) => seen.has(place) || seen.set(place, JSON.parse(texts[i] ?? '{}')))
    }
    if (seen !== known) return await load(entries) // another tab has changed them meanwhile
    return (entry) => seen.get(placeOf(entry))?.[entry.txid] ?? {}
  }

  async function update(place: string, txid: string, change: (details: Details) => Details): Promise<void> {
    await settle()
    await io.withLock(topic, async () => {
      const text = (await files.read(place)) ?? '{}'
      const file: File = JSON.parse(text)
      const next = { ...file, [txid]: change(file[txid] ?? {}) }
      const nextText = JSON.stringify(next)
      if (nextText === text) return
      await files.write(place, nextText)
      known.set(place, next)
      io.tellOthers?.(topic)
    })
  }

  return { load, update, placeOf, close: () => unwatch?.() }
}
