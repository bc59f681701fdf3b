/*
 * Tests that wallets lose no payment, event or balance when their store fails, fills up or answers
 * late, or when they are paused or closed at a bad moment. Most tests use makeShakyWallet, whose
 * store obeys a trouble object that the test changes while the wallet runs. Two build their own
 * stores, for a full device and for two tabs on one device. Each test drives the ledger through
 * world.control and lets the work finish with settle before it looks at the result.
 */
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import { makeTestWallets, settle, startWallet } from '../testing/makeTestWallets'
import { memoryDevice, memoryIo } from '../testing/memoryIo'
import { memoryStore } from '../testing/memoryStore'

const somebody = '0x9858EfFD232B4033E47d90003D41EC34EcaEda94'

/**
 * Faults to switch on during a test. failWrite and hold are used up by the first call they hit,
 * while unreadable lasts until the test clears it.
 */
interface Trouble {
  unreadable?: string // part of a name
  failWrite?: string // once
  hold?: Promise<void> // the next answer waits for it
}

async function makeShakyWallet() {
  const store = memoryStore()
  const trouble: Trouble = {}
  async function readMany(names: string[]) {
    const { hold, unreadable } = trouble
    if (unreadable != null && names.some((name) => name.includes(unreadable))) throw new Error('busy')
    // Cleared before the first wait, so that calls made in the meantime aren't held too.
    trouble.hold = undefined
    // The texts are read first and held afterwards, so a held answer is already old when it
    // arrives.
    const texts = await store.readMany(names)
    await hold
    return texts
  }
  // Single reads take the same way, so the faults hit them too.
  const read = async (name: string) => (await readMany([name]))[0]
  async function write(name: string, text: string) {
    if (trouble.failWrite == null || !name.includes(trouble.failWrite)) return await store.write(name, text)
    trouble.failWrite = undefined
    throw new Error('full')
  }
  const world = makeTestWallets(memoryIo({ ...store, read, readMany, write }))
  const wallet = await world.makeTestWallet('ethereum')
  await settle()
  const { publicAddress: address } = await wallet.getReceiveAddress()
  return { trouble, world, wallet, payIn: (amount: string) => world.control.payIn({ pluginId: 'ethereum', address, amount }) }
}

function listen(wallet: ZelkCurrencyWallet) {
  const heard: string[] = []
  for (const event of ['newTransactions', 'transactionsChanged'] as const) {
    // Each event gives one text with all its amounts: two payments in one event read
    // "newTransactions 5 6", in two events they are two texts.
    wallet.on(event, (list) => heard.push(`${event} ${list.map(({ nativeAmount }) => nativeAmount).join(' ')}`))
  }
  return heard
}
const pay = async (wallet: ZelkCurrencyWallet) =>
  await wallet.signTx(await wallet.makeSpend({ spendTargets: [{ publicAddress: somebody, nativeAmount: '1000' }] }))

test('a text that fails once makes no event go missing', async () => {
  const { trouble, world, wallet, payIn } = await makeShakyWallet()
  const heard = listen(wallet)
  await payIn('5')
  await settle()
  // The block and the second payment both come during the pause, so the wallet has to catch up on
  // a change and on news at once.
  await wallet.changePaused(true)
  await world.control.makeBlock()
  await payIn('6')
  // The first round can't load the details. The second can, but fails to write the state. Pausing
  // after each clears the retry timer, so the next attempt begins with the next round.
  for (const problem of [{ unreadable: '/details' }, { unreadable: undefined, failWrite: '/state' }]) {
    Object.assign(trouble, problem)
    await wallet.changePaused(false)
    await settle()
    await wallet.changePaused(true)
  }
  await startWallet(wallet)
  await settle()
  // Each payment is new exactly once despite the failed rounds, and the block's confirmation of
  // the first is told as a change.
  expect(heard).toEqual(['newTransactions 5', 'newTransactions 6', 'transactionsChanged 5'])
  world.close()
})

test('a payment that could not be shown when it was saved is shown right after', async () => {
  const { trouble, world, wallet } = await makeShakyWallet()
  const sent = await wallet.broadcastTx(await pay(wallet))
  const heard = listen(wallet)
  trouble.failWrite = '/state'
  // The failed write leaves the count of seen payments as it was. The follow that release has
  // queued therefore still finds the payment new, and can write, as the fault is used up.
  await expect(wallet.saveTx(sent)).rejects.toThrow('full')
  await settle()
  expect(heard).toEqual([`newTransactions ${sent.nativeAmount}`])
  world.close()
})

test('after a payment that took the last room, balance and history show it, also in the next run', async () => {
  let room = Infinity
  const store = memoryStore(new Map(), () => {
    // With room for 2, two calls pass and the third throws. Infinity stays Infinity when counted
    // down, so there is no limit before the test sets one.
    if (room-- <= 0) throw new Error('full')
  })
  const world = makeTestWallets(memoryIo(store))
  const wallet = await world.makeTestWallet('ethereum')
  const before = BigInt(wallet.balances.ETH)
  const signed = await pay(wallet)
  room = 2 // for the payment's details and the journal
  const { txid, nativeAmount } = await wallet.broadcastTx(signed)
  await expect(wallet.saveTx(signed)).rejects.toThrow('full')
  // A second world on the same store stands for the next run, and has only what the full device
  // could still keep.
  const restarted = makeTestWallets(memoryIo(store))
  const again = await restarted.makeTestWallet('ethereum', { keys: wallet.keys, paused: true })
  await again.changePaused(false)
  await settle()
  for (const { balances, getTransactions } of [wallet, again]) {
    expect(BigInt(balances.ETH)).toBe(before + BigInt(nativeAmount))
    // The arrays must be equally long: the new payment comes first, then one older entry, of which
    // nothing more is asked.
    expect(await getTransactions({ currencyCode: 'ETH' })).toMatchObject([{ txid, nativeAmount }, {}])
  }
  restarted.close()
  world.close()
})

test('a tab that looked earlier gives no other one an old balance', async () => {
  const openTab = memoryDevice()
  const [io, slowIo] = [openTab(), openTab()]
  let hold: Promise<void> | undefined
  async function readMany(names: string[]) {
    // Only the slow tab's look at the details waits, which in show lies between reading the
    // holding and writing the state. While hold is undefined, the wait passes at once.
    if (names.some((name) => name.includes('/details'))) await hold
    return await io.store.readMany(names)
  }
  const [world, slowWorld] = [makeTestWallets(io), makeTestWallets({ ...slowIo, store: { ...slowIo.store, readMany } })]
  const wallet = await world.makeTestWallet('ethereum')
  const slow = await slowWorld.makeTestWallet('ethereum', { keys: wallet.keys })
  const before = BigInt(wallet.balances.ETH)
  const { publicAddress: address } = await wallet.getReceiveAddress()
  let answer = () => {}
  // The promise runs its function at once, so answer is the real resolver before the first payment
  // comes in.
  hold = new Promise((resolve) => (answer = resolve))
  for (const amount of ['5', '6']) {
    await world.control.payIn({ pluginId: 'ethereum', address, amount })
    await settle()
  }
  // Pausing doesn't stop a job that is already waiting, so after the answer it goes on with the
  // holding it read before.
  await slow.changePaused(true)
  answer()
  await settle()
  expect(BigInt(wallet.balances.ETH)).toBe(before + 11n)
  world.close()
  slowWorld.close()
})

test('a late answer of the store hides no payment that was seen meanwhile', async () => {
  const { trouble, world, wallet, payIn } = await makeShakyWallet()
  let answer = () => {}
  trouble.hold = new Promise((resolve) => (answer = resolve))
  // Not awaited yet: its read takes the old texts and is held while the payment of 5 arrives.
  const asked = wallet.getMaxSpendable({ spendTargets: [] })
  await settle()
  await payIn('5')
  await settle()
  answer()
  await asked
  // The entry that the wallet began with, and the payment that came while the read was held.
  expect(await wallet.getNumTransactions({ currencyCode: 'ETH' })).toBe(2)
  world.close()
})

test('what arrives during the logout is news to the next run, and a payment sent then leaves no timer', async () => {
  const { world, wallet, payIn } = await makeShakyWallet()
  const signed = await pay(wallet)
  // Slows the network, so that the wallet is closed before it has told of the payment.
  world.control.delay(5)
  await payIn('5')
  world.close()
  await settle()
  world.control.delay(0)
  const again = await world.makeTestWallet('ethereum', { keys: wallet.keys, paused: true })
  const heard = listen(again)
  await startWallet(again)
  await settle()
  // The first run never counted the payment as seen, so the next one reports it as new rather than
  // as history.
  expect(heard).toEqual(['newTransactions 5'])
  world.close()

  // Only the timers under test are faked. The ones listed stay real, so that asynchronous work can
  // still go on.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask', 'Date'] })
  await wallet.broadcastTx(signed)
  // holdBack returns at once in a closed wallet, so no timer waits for a save that won't come.
  expect(jest.getTimerCount()).toBe(0)
  jest.useRealTimers()
})
