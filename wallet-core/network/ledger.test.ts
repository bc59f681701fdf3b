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
    [pay(anna, ben, 399, { nonce: 1 }), 'Insufficient'],
    [pay(anna, ben, 1, { nonce: 2 }), 'earlier'],
    [pay({ ...anna, address: ben.address }, anna, 1), 'wrong key'],
    [pay(anna, ben, 5, { nonce: 1, to: [{ address: ben.address, amount: '6' }] }), 'wrong amounts'],
    [pay(anna, ben, 5, { nonce: 1, fee: '-5' }), 'wrong amounts'],
    [pay(anna, ben, 5, { nonce: 1 }).replace(hexOf('"5"'), hexOf('"9"')), 'bad signature'],
  ]
  for (const [signed, reason] of refused) await expect(network.send(signed)).rejects.toThrow(reason)
  // Ben's receipt waits for a block.
  await expect(network.send(pay(ben, anna, 1100))).rejects.toThrow('Insufficient')
  await makeNetworkControl(network).makeBlock()
  await network.send(pay(ben, anna, 1100))
  expect([await anna.balance(), await ben.balance()]).toEqual(['1499', '499'])
})

test.each([0, 1, 2, 3, 4, 5])('a payment is whole when its promise resolves and undone when it rejects, whichever write fails: %d', async (allowed) => {
  const texts = new Map<string, string>()
  let left = Infinity
  const store = memoryStore(texts, () => {
    if (left-- <= 0) throw new Error('The device is full')
  })
  const network = makeNetwork(memoryIo(store))
  const [anna, ben] = [await join(network), await join(network)]
  left = allowed
  const sent = await network.send(pay(anna, ben, 600)).then(
    () => true,
    () => false,
  )
  left = Infinity // somebody made room
  const restarted = makeNetwork(memoryIo(memoryStore(new Map(texts))))
  for (const ledger of [restarted, network]) {
    const balances = [anna, ben].map(async ({ address }) => (await ledger.find(chain, address))?.holding.balances[''])
    expect(await Promise.all(balances)).toEqual(sent ? ['399', '1600'] : ['1000', '1000'])
  }
  expect(sent).toBe(allowed >= 2)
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

test('setting the device’s clock back takes no block back', async () => {
  const io = memoryIo()
  const day = 86_400_000
  const network = makeNetwork({ ...io, now: () => Date.now() + 30 * day })
  const [anna, ben] = [await join(network), await join(network)]
  await network.send(pay(anna, ben, 10))
  const later = makeNetwork(io)
  await later.reach()
  expect(later.blocks.heightOf(chain)).toBeGreaterThanOrEqual(network.blocks.heightOf(chain) - 1)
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
