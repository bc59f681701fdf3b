import type { Entry } from '../network/Holding'
import { pageLength } from '../network/Holding'
import type { Found } from '../network/ledgerFiles'
import type { Network } from '../network/Network'

const pagesAtOnce = 10 // a few milliseconds of work for one turn of the event loop

/** What a wallet has seen of the ledger last. Older entries are read when somebody asks for them. */
export function makeLedgerView(network: Network, chain: string, home: string) {
  let found: Found | undefined
  let looks = 0
  let looked = 0 // the newest look that was answered
  let older: Entry[] = [] // newest first
  let olderPages = 0
  let reading: Promise<unknown> = Promise.resolve()
  const lists = new Map<string, Entry[]>()
  const pageOf = new WeakMap<Entry, number>()

  async function look(): Promise<Found | undefined> {
    const turn = ++looks
    const answer = await network.find(chain, home)
    if (turn < looked) return found
    looked = turn
    found = answer
    lists.clear()
    answer?.holding.entries.forEach((entry, i) => pageOf.set(entry, answer.holding.pages + Math.floor(i / pageLength)))
    return found
  }
  async function readOlder({ address, holding }: Found) {
    while (olderPages < holding.pages) {
      const end = Math.min(olderPages + pagesAtOnce, holding.pages)
      const pages = await network.readPages(chain, address, olderPages, end)
      pages.forEach((entries, i) => entries.forEach((entry) => pageOf.set(entry, olderPages + i)))
      older = [...pages.flat().reverse(), ...older]
      olderPages = end
    }
  }
  /** All entries, newest first, as the last look found them. */
  async function readAll(seen: Found): Promise<Entry[]> {
    const read = () => readOlder(seen)
    if (seen.holding.pages > olderPages) await (reading = reading.then(read, read))
    return [...seen.holding.entries.slice().reverse(), ...older]
  }

  return {
    look,
    get: () => found,
    /** The ledger's page that holds an entry, or will. */
    pageOf: (entry: Entry) => pageOf.get(entry) ?? 0,
    readAll: async () => {
      const seen = found ?? (await look())
      return seen == null ? [] : await readAll(seen)
    },
    async find(txid: string): Promise<Entry | undefined> {
      const isWanted = (entry: Entry) => entry.txid === txid
      const seen = found?.holding.entries.find(isWanted) ?? (await look())?.holding.entries.find(isWanted)
      return seen ?? (found == null ? undefined : (await readAll(found)).find(isWanted))
    },
    /** The history of one asset, newest first. */
    async list(asset: string): Promise<Entry[]> {
      if (looked === 0) await look()
      const seen = found
      if (seen == null) return []
      const known = lists.get(asset)
      if (known != null) return known
      const list = (await readAll(seen)).filter((entry) => entry.asset === asset)
      list.sort((a, b) => b.date - a.date) // what was paid before the wallet came can be out of order
      if (seen === found) lists.set(asset, list)
      return list
    },
  }
}
