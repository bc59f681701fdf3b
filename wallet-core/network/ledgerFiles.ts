import type { CoreIo } from '../io'
import type { Entry, Holding } from './Holding'
import { emptyHolding, takePage } from './Holding'
import { keepDamaged } from '../storage/keepDamaged'

const journal = 'ledger/journal'
const placeOf = (chain: string, address: string) => `ledger/${chain}/${address}`
const placeOfRecord = (place: string) => `ledger/${place}`
const pageOf = (chain: string, address: string, page: number) => `${placeOf(chain, address)}/${page}`

export interface Found {
  address: string // the holding's first address, whichever led to it
  holding: Holding
}

/** The holdings of one change. They are written when all of it succeeded: all of them or none. */
export interface Draft {
  find(chain: string, address: string): Promise<Found | undefined>
  open(chain: string, address: string): Promise<Found> // makes a holding where there is none
  point(chain: string, address: string, to: string): void // a further address of a holding
  /** Any other record, by a place of its own. What is changed in it is written too. */
  findRecord<T extends object>(place: string): Promise<T | undefined>
  openRecord<T extends object>(place: string, make: () => T): Promise<T>
}

type Texts = { [place: string]: string }

export function makeLedgerFiles({ store, withLock }: CoreIo, heightOf: (chain: string) => number, onChange: (chain: string, publicKey: string) => void) {
  function tryParse<T>(text: string | null): T | undefined {
    try {
      return JSON.parse(text ?? 'null') ?? undefined
    } catch {
      return undefined
    }
  }
  /** A damaged text is put aside and counts as missing. */
  async function parse<T>(place: string, text: string | null): Promise<T | undefined> {
    const content = tryParse<T>(text)
    if (text != null && content == null) await keepDamaged(store, place, text)
    return content
  }

  /** Writes what the journal holds to its places. */
  async function finish(): Promise<Texts> {
    const text = await store.read(journal)
    if (text == null) return {}
    const texts = (await parse<Texts>(journal, text)) ?? {}
    for (const [place, newer] of Object.entries(texts)) await store.write(place, newer)
    await store.remove(journal)
    return texts
  }
  /** Whoever began the change, in another tab or an earlier run, may have had no time to tell of it. */
  async function finishOld() {
    for (const [place, text] of Object.entries(await finish())) {
      const { publicKey } = tryParse<Partial<Holding>>(text) ?? {}
      if (publicKey != null) onChange(place.split('/')[1], publicKey)
    }
  }

  let finishing: Promise<void> | undefined
  /** What the journal holds is newer than what lies in its places: a full device has no room to bring it there. */
  async function readTexts(places: string[]): Promise<Array<string | null>> {
    const [left, ...texts] = await store.readMany([journal, ...places])
    if (left == null) return texts
    finishing ??= withLock('ledger', finishOld)
      .catch(() => {})
      .finally(() => (finishing = undefined))
    const newer = tryParse<Texts>(left) ?? {}
    return places.map((place, i) => newer[place] ?? texts[i])
  }

  async function find(chain: string, address: string): Promise<Found | undefined> {
    const place = placeOf(chain, address)
    const content = await parse<Holding | { of: string }>(place, (await readTexts([place]))[0])
    if (content != null) return 'of' in content ? await find(chain, content.of) : { address, holding: content }
  }

  return {
    find,

    /** The entries that have left the holding itself, oldest first. */
    async readPages(chain: string, address: string, from: number, to: number): Promise<Entry[][]> {
      const names = Array.from({ length: to - from }, (_, i) => pageOf(chain, address, from + i))
      const texts = await readTexts(names)
      return await Promise.all(texts.map(async (text, i) => (await parse<Entry[]>(names[i], text)) ?? []))
    },

    async readRecords<T extends object>(places: string[]): Promise<Array<T | undefined>> {
      const names = places.map(placeOfRecord)
      const texts = await readTexts(names)
      return await Promise.all(texts.map((text, i) => parse<T>(names[i], text)))
    },

    change: <T>(job: (draft: Draft) => Promise<T>): Promise<T> =>
      withLock('ledger', async () => {
        await finishOld()
        const opened = new Map<string, Found & { chain: string; before: string }>()
        const records = new Map<string, { record: object; before: string }>()
        const texts: Texts = {}

        const draft: Draft = {
          async find(chain, address) {
            const known = opened.get(placeOf(chain, address))
            if (known != null) return known
            const found = await find(chain, address)
            if (found == null) return
            const place = placeOf(chain, found.address)
            if (!opened.has(place)) opened.set(place, { ...found, chain, before: JSON.stringify(found.holding) })
            return opened.get(place)
          },
          async open(chain, address) {
            const found = await draft.find(chain, address)
            if (found != null) return found
            const made = { address, holding: emptyHolding(), chain, before: '' }
            opened.set(placeOf(chain, address), made)
            return made
          },
          point(chain, address, to) {
            opened.delete(placeOf(chain, address))
            texts[placeOf(chain, address)] = JSON.stringify({ of: to })
          },
          async findRecord<T extends object>(place: string) {
            const name = placeOfRecord(place)
            const text = records.has(name) ? null : await store.read(name)
            const record = await parse<object>(name, text)
            if (record != null) records.set(name, { record, before: JSON.stringify(record) })
            return records.get(name)?.record as T | undefined
          },
          async openRecord<T extends object>(place: string, make: () => T) {
            const found = await draft.findRecord<T>(place)
            if (found != null) return found
            const record = make()
            records.set(placeOfRecord(place), { record, before: '' })
            return record
          },
        }
        const result = await job(draft)

        const changed = [...opened].filter(([, { holding, before }]) => JSON.stringify(holding) !== before)
        for (const [place, { chain, address, holding }] of changed) {
          const page = takePage(holding, heightOf(chain))
          if (page != null) texts[pageOf(chain, address, holding.pages - 1)] = JSON.stringify(page)
          texts[place] = JSON.stringify(holding)
        }
        for (const [name, { record, before }] of records) {
          const text = JSON.stringify(record)
          if (text !== before) texts[name] = text
        }
        const places = Object.keys(texts)
        if (places.length === 1) await store.write(places[0], texts[places[0]])
        else if (places.length > 1) {
          await store.write(journal, JSON.stringify(texts)).catch(async (error) => {
            await store.remove(journal).catch(() => {}) // it may be there all the same
            throw error
          })
          // From here on the change is made. Reporting a failure would make people pay twice.
          await finish().catch(() => {})
        }
        for (const [, { chain, holding }] of changed) if (holding.publicKey != null) onChange(chain, holding.publicKey)
        return result
      }),
  }
}
