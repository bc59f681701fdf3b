import { makeNetworkControl } from './makeNetworkControl'
import type { Network } from './Network'
import { makeNetwork } from './Network'
import type { Payment } from './payment'
import { signPayment, writePayment } from './payment'
import { currencyPlugins } from '../currencies/plugins'
import { memoryDevice, memoryIo } from '../testing/memoryIo'
import { memoryStore } from '../testing/memoryStore'

const chain = 'ethereum'
const hexOf = (text: string) => Buffer.from(text).toString('hex')
const random = (size: number) => crypto.getRandomValues(new Uint8Array(size))

async function join(network: Network, firstPayment = '1000') {
  const plugin = currencyPlugins[chain]
  const keys = await plugin.makeKeys({ random })
  const address = plugin.form.toAddress({ privateKey: Buffer.from(keys.privateKey, 'hex'), publicKey: Buffer.from(keys.publicKey, 'hex') }, 'bip44')
  await network.join({ chain, address, publicKey: keys.publicKey }, firstPayment)
  return { address, keys, balance: async () => (await network.find(chain, address))?.holding.balances[''] }
}
type Member = Awaited<ReturnType<typeof join>>

const pay = (
  from: Member,
  to: Member,
  amount: number,
  { nonce = 0, fee = 1, ...more }: Partial<Omit<Payment, 'fee'>> & { nonce?: number; fee?: number | string } = {},
) =>
  signPayment(
    writePayment({
      chain,
      asset: '',
      fee: String(fee),
      from: [{ address: from.address, nonce, amount: String(amount + Number(fee)) }],
      to: [{ address: to.address, amount: String(amount) }],
      ...more,
    }),
    [from.keys],
  )

test('refuses double spends, overdrafts, foreign keys and money out of nothing; the same payment twice does no harm', async () => {
  const network = makeNetwork(memoryIo())
  const [anna, ben] = [await join(network), await join(network)]
  await network.send(pay(anna, ben, 600))
  await network.send(pay(anna, ben, 600))
  const refused: Array<[string, string]> = [
    [pay(anna, ben, 500), 'already spent'],
    [pay(anna, ben, 399, { nonce: 1 }), 'insufficient'],
    [pay(anna, ben, 1, { nonce: 2 }), 'earlier'],
    [pay({ ...anna, address: ben.address }, anna, 1), 'wrong key'],
    [pay(anna, ben, 5, { nonce: 1, to: [{ address: ben.address, amount: '6' }] }), 'wrong amounts'],
    [pay(anna, ben, 5, { nonce: 1, fee: '-5' }), 'wrong amounts'],
    [pay(anna, ben, 5, { nonce: 1 }).replace(hexOf('"5"'), hexOf('"9"')), 'bad signature'],
  ]
  for (const [signed, reason] of refused) await expect(network.send(signed)).rejects.toThrow(reason)
  // Ben's receipt waits for a block.
  await expect(network.send(pay(ben, anna, 1100))).rejects.toThrow('insufficient')
  await makeNetworkControl(network).makeBlock()
  await network.send(pay(ben, anna, 1100))
  expect([await anna.balance(), await ben.balance()]).toEqual(['1499', '499'])
})

const failures = [0, 1, 2, 3, 4, 5].flatMap((allowed) => [true, false].map((isMade) => ({ allowed, isMade })))
test.each(failures)('a payment is whole when its promise resolves and undone when it rejects, whichever write fails: %j', async ({ allowed, isMade }) => {
  const texts = new Map<string, string>()
  let left = Infinity
  const inner = memoryStore(texts)
  // A system may report a failure of what it has done.
  const unlessFull = async (write: () => Promise<void>) => {
    const isFull = left-- <= 0
    if (isMade || !isFull) await write()
    if (isFull) throw new Error('The device is full')
  }
  const store = {
    ...inner,
    write: (name: string, text: string) => unlessFull(() => inner.write(name, text)),
    remove: (name: string) => unlessFull(() => inner.remove(name)),
  }
  const network = makeNetwork({ ...memoryIo(store), now: () => Date.UTC(2026, 0) })
  const [anna, ben] = [await join(network), await join(network)]
  left = allowed
  const sent = await network.send(pay(anna, ben, 600)).then(
    () => true,
    () => false,
  )
  const restarted = makeNetwork(memoryIo(store))
  for (const room of [0, Infinity]) {
    left = room
    for (const ledger of [restarted, network]) {
      const balances = [anna, ben].map(async ({ address }) => (await ledger.find(chain, address))?.holding.balances[''])
      expect(await Promise.all(balances)).toEqual(sent ? ['399', '1600'] : ['1000', '1000'])
    }
  }
  expect(sent).toBe(allowed >= 1)
})

test('a tab that ends in the middle of a payment leaves no other one with an old balance', async () => {
  const texts = new Map<string, string>()
  let isEnding = false
  const ending = makeNetwork(memoryIo(memoryStore(texts, (name) => (isEnding && name !== 'ledger/journal' ? new Promise(() => {}) : undefined))))
  const other = makeNetwork(memoryIo(memoryStore(texts)))
  const [anna, ben, cay] = [await join(ending), await join(other), await join(other)]
  const heard = jest.fn()
  other.watch({ chain, address: ben.address, publicKey: ben.keys.publicKey }, heard)
  isEnding = true
  void ending.send(pay(anna, ben, 600))
  while (!texts.has('ledger/journal')) await new Promise(setImmediate)
  await other.send(pay(cay, anna, 1))
  expect(heard).toHaveBeenCalled()
  expect(await ben.balance()).toBe('1600')
})

test('two copies of the app share the ledger and hear of each other’s payments', async () => {
  const device = memoryDevice(memoryStore())
  const [here, there] = [makeNetwork(device()), makeNetwork(device())]
  const [anna, ben] = [await join(here), await join(there)]
  const heard = jest.fn()
  there.watch({ chain, address: ben.address, publicKey: ben.keys.publicKey }, heard)
  await Promise.all([here.send(pay(anna, ben, 10)), there.send(pay(ben, anna, 20))])
  expect(heard).toHaveBeenCalled()
  expect([await anna.balance(), await ben.balance()]).toEqual(['1009', '989'])
})

/** The same numbers in every run. */
function makeDice(seed: number) {
  return (sides: number) => {
    seed = (Math.imul(seed, 1103515245) + 12345) >>> 0
    return Math.floor((seed / 2 ** 32) * sides)
  }
}

test('whatever people pay and replace and whatever the clock does: no money appears or vanishes, and no block is taken back', async () => {
  const roll = makeDice(15)
  const store = memoryStore()
  let time = Date.UTC(2026, 0)
  const start = () => makeNetwork({ ...memoryIo(store), now: () => time })
  let network = start()
  const members = [await join(network), await join(network), await join(network)]
  const read = async () => await Promise.all(members.map(async ({ address }) => (await network.find(chain, address))!.holding))
  const confirmed = new Set<string>()
  const done = { paid: 0, replaced: 0 }
  let height = 0

  for (let step = 0; step < 300; ++step) {
    time += roll(40_000)
    const from = roll(3)
    const to = members[(from + 1 + roll(2)) % 3]
    const holding = (await read())[from]
    const last = holding.entries.findLast((entry) => entry.sent != null)
    const what = roll(20)
    if (what < 10) {
      const signed = pay(members[from], to, 1 + roll(60), { nonce: holding.nonce })
      done.paid += await network.send(signed).then(
        () => 1,
        () => 0,
      )
    } else if (what < 15 && last?.sent != null) {
      const signed = pay(members[from], to, 1 + roll(60), { nonce: last.sent.nonce, fee: Number(last.fee) + 1, replaces: last.txid })
      done.replaced += await network.send(signed).then(
        () => 1,
        () => 0,
      )
    } else if (what < 16) await makeNetworkControl(network).makeBlock()
    else if (what < 18) network = start()
    else time += (roll(2) === 0 ? -1 : 1) * roll(30 * 86_400_000)

    await network.reach()
    expect(network.blocks.heightOf(chain)).toBeGreaterThanOrEqual(height)
    height = network.blocks.heightOf(chain)
    const holdings = await read()
    const standing = holdings.flatMap(({ entries }) => entries.filter((entry) => entry.height >= 0))
    for (const { txid, height: block } of standing) if (block <= height) confirmed.add(txid)
    const dropped = holdings.flatMap(({ entries }) => entries.filter((entry) => entry.height < 0))
    expect(dropped.filter(({ txid }) => confirmed.has(txid))).toEqual([])
    const pages = await Promise.all(members.map(({ address }, i) => network.readPages(chain, address, 0, holdings[i].pages)))
    const fees = [...standing, ...pages.flat(2).filter((entry) => entry.height >= 0)].reduce((sum, { fee }) => sum + Number(fee), 0)
    expect(holdings.reduce((sum, { balances }) => sum + Number(balances['']), fees)).toBe(3000)
  }
  expect(done.paid).toBeGreaterThan(30)
  expect(done.replaced).toBeGreaterThan(10)
})

test('a device that believes in a date before the first block drops no payment', async () => {
  const network = makeNetwork({ ...memoryIo(), now: () => Date.UTC(2019, 0) })
  const [anna, ben] = [await join(network), await join(network)]
  await network.send(pay(anna, ben, 600))
  const { entries } = (await network.find(chain, ben.address))!.holding
  expect(entries.map(({ height }) => height > 0)).toEqual([true, true])
})

test('new blocks keep coming after the clock was set back', async () => {
  jest.useFakeTimers()
  const network = makeNetwork(memoryIo())
  await network.reach()
  const heard = jest.fn()
  const stop = network.blocks.watch(chain, heard)
  const before = network.blocks.heightOf(chain)
  jest.setSystemTime(Date.now() - 5 * 3_600_000)
  await jest.advanceTimersByTimeAsync(180_000)
  expect(network.blocks.heightOf(chain)).toBeGreaterThanOrEqual(before + 2)
  expect(heard).toHaveBeenCalled()
  stop()
  jest.useRealTimers()
})

test('what another copy writes in place of a damaged text stays', async () => {
  const texts = new Map([[`ledger/${chain}/0x1`, '{"nonce"']])
  const written = JSON.stringify({ nonce: 7, balances: {}, pages: 0, entries: [] })
  const store = memoryStore(texts, (name) => void (name.startsWith('damaged/') && texts.set(`ledger/${chain}/0x1`, written)))
  await makeNetwork(memoryIo(store)).find(chain, '0x1')
  expect(texts.get(`ledger/${chain}/0x1`)).toBe(written)
})

test('a damaged holding is put aside, and the rest goes on', async () => {
  const texts = new Map<string, string>()
  const network = makeNetwork(memoryIo(memoryStore(texts)))
  const [anna, ben] = [await join(network), await join(network)]
  const place = `ledger/${chain}/${anna.address}`
  texts.set(place, texts.get(place)!.slice(0, 20))
  expect(await anna.balance()).toBeUndefined()
  expect([...texts.keys()]).toContainEqual(expect.stringContaining(`damaged/${place}.`))
  expect(await ben.balance()).toBe('1000')
})
