/*
 * Checks which saved details a reader gets when other tabs or older file layouts are involved. The
 * first test fakes the files and the news between tabs by hand; the second runs real sealed files
 * over a store in memory.
 */
import { openDetails } from './details'
import type { WalletSetup } from './WalletSetup'
import type { Entry } from '../network/Holding'
import { makeSealedFiles } from '../storage/SealedFiles'
import { memoryIo } from '../testing/memoryIo'
import { memoryStore } from '../testing/memoryStore'

const entryOf = (txid: string, nonce?: number) => ({ txid, ...(nonce == null ? {} : { sent: { nonce, to: [] } }) }) as Partial<Entry> as Entry
const named = (name: string) => ({ metadata: { BTC: { name } } })

test('what another tab saves while this one reads is not hidden by the older text', async () => {
  let saved = 'old'
  let tell = (topic: string) => {}
  const io = { watchOthers: (callback: typeof tell) => void (tell = callback) }
  const files = {
    async readMany(names: string[]) {
      const text = JSON.stringify({ a1: named(saved) })
      await null
      // The old places answer null, so there is nothing to sort and the lock, which this `io`
      // lacks, isn't needed.
      return names.map((name) => (name.startsWith('details/sent') ? text : null))
    },
  }
  const details = openDetails({ io, files, info: { id: 'w1' } } as unknown as WalletSetup, { pageOf: () => 0, readAll: async () => [] })
  const loading = details.load([entryOf('a1', 0)])
  await new Promise(setImmediate)
  saved = 'new'
  // This topic makes `openDetails` drop what it has read, so the next load asks the files again.
  tell('details w1')
  await loading
  expect((await details.load([entryOf('a1', 0)]))(entryOf('a1', 0))).toEqual(named('new'))
})

test('details that the first versions wrote are found, and what was saved since stays', async () => {
  const texts = new Map<string, string>()
  const io = memoryIo(memoryStore(texts))
  const files = makeSealedFiles({ io, owner: 'w1', key: new Uint8Array(32), onDamage() {} })
  await files.write('details/a', JSON.stringify({ a1: named('sent'), a2: named('received'), a3: named('unknown') }))
  await files.write('details/b', JSON.stringify({ b1: named('old') }))
  await files.write('details/sent/0', JSON.stringify({ b1: named('newer') }))
  const entries = [entryOf('a1', 40), entryOf('a2'), entryOf('b1', 1)]
  // With page 3 for receipts, a1 goes to `details/sent/2` (40 / 16, rounded down), a2 to
  // `details/received/3` and b1 to `details/sent/0`, where the newer text wins. The second round
  // opens the sorted files afresh.
  const open = () => openDetails({ io, files, info: { id: 'w1' } } as WalletSetup, { pageOf: () => 3, readAll: async () => entries })
  for (const details of [open(), open()]) {
    const read = await details.load(entries)
    expect(entries.map(read)).toEqual([named('sent'), named('received'), named('newer')])
  }
  // The ledger has no entry for a3, so it stays where it was.
  expect(JSON.parse((await files.read('details/a')) ?? '')).toEqual({ a3: named('unknown') })
})
