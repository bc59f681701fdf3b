import type { Entry } from '../network/Holding'
import type { Found } from '../network/ledgerFiles'
import type { Network } from '../network/Network'

const pagesAtOnce = 40 // a few milliseconds of work for one turn of the event loop
const breathe = () => new Promise((resolve) => setTimeout(resolve, 0))

/** What a wallet has seen of the ledger last. Older entries are read when somebody asks for them. */
export function makeLedgerView(network: Network, chain: string, home: string) {
  let found: Found | undefined
  let looks = 0
  let looked = 0 // the newest look that was answered
  let older: Entry[] = [] // newest first
  let olderPages = 0
  let reading: Promise<unknown> = Promise.resolve()
  const lists = new Map<string, Entry[]>()

  async function look(): Promise<Found | undefined> {
    const turn = ++looks
    const answer = await network.find(chain, home)
    if (turn < looked) return found
    looked = turn
    found = answer
    lists.clear()
    return found
  }
  async function readOlder({ address, holding }: Found) {
    while (olderPages < holding.pages) {
      const end = Math.min(olderPages + pagesAtOnce, holding.pages)
      const pages = await network.readPages(chain, address, olderPages, end)
      older = [...pages.flat().reverse(), ...older]
      olderPages = end
      await breathe()
    }
  }

  return {
    look,
    get: () => found,
    /** The history of one asset, newest first. */
    async list(asset: string): Promise<Entry[]> {
      if (looked === 0) await look()
      const seen = found
      if (seen == null) return []
      const read = () => readOlder(seen)
      if (seen.holding.pages > olderPages) await (reading = reading.then(read, read))
      const known = lists.get(asset)
      if (known != null) return known
      const list = [...seen.holding.entries.slice().reverse(), ...older].filter((entry) => entry.asset === asset)
      list.sort((a, b) => b.date - a.date) // what was paid before the wallet came can be out of order
      if (seen === found) lists.set(asset, list)
      return list
    },
  }
}
