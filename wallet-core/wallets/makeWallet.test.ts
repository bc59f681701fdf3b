/*
 * Plays the life of a wallet against a simulated network: first sync, payments, pauses, restarts,
 * resyncs, tokens, storage that fails and long histories. Most tests attach listen before they
 * cause something, wait with settle for the background work, and then compare the exact order of
 * what the wallet said. Every test gets a fresh world, and the check after it fails on any error
 * that world has collected. Tests with special storage or several tabs make their own worlds and
 * close them themselves.
 */
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import { makeTestWallets, send, settle, startWallet } from '../testing/makeTestWallets'
import { memoryDevice, memoryIo } from '../testing/memoryIo'
import { memoryStore } from '../testing/memoryStore'

let world: ReturnType<typeof makeTestWallets>
beforeEach(() => {
  world = makeTestWallets()
})
afterEach(() => {
  world.close()
  expect(world.errors).toEqual([])
})

/** Notes what a wallet says, in order. */
function listen(wallet: ZelkCurrencyWallet) {
  // The returned array is the live one that the listeners write to, so a test can attach it first
  // and read it after the event.
  const heard: string[] = []
  for (const name of ['balances', 'name'] as const) wallet.watch(name, () => heard.push(name))
  for (const event of ['newTransactions', 'transactionsChanged'] as const) {
    // The amounts become part of the entry, so a comparison also fails when a list holds too many
    // payments or the wrong ones.
    wallet.on(event, (list) => heard.push(`${event} ${list.map(({ nativeAmount }) => nativeAmount).join(' ')}`))
  }
  wallet.on('addressChanged', () => heard.push('addressChanged'))
  return heard
}
const addressOf = async (wallet: ZelkCurrencyWallet) => (await wallet.getReceiveAddress()).publicAddress

test('a new wallet finds one old payment, without a notice, and a fresh address', async () => {
  const wallet = await world.makeTestWallet('bitcoin', { paused: true })
  // A paused wallet has not looked at the ledger yet, hence the zero balance and height.
  expect(wallet).toMatchObject({ name: 'My bitcoin', balances: { BTC: '0' }, blockHeight: 0, syncRatio: 0, paused: true })
  const first = await addressOf(wallet)
  const heard = listen(wallet)
  await startWallet(wallet)
  await settle()
  // Money found on the first sync is old, so it comes as transactionsChanged and not as
  // newTransactions. The address changes last, because the payment has used the first one.
  expect(heard).toEqual(['balances', 'transactionsChanged 1000000', 'addressChanged'])
  expect(await addressOf(wallet)).not.toBe(first)

  const [payment] = await wallet.getTransactions({ currencyCode: 'BTC' })
  expect(payment.ourReceiveAddresses).toEqual([first])
  // A payment in the newest block has one confirmation, which is why 1 is added to the difference
  // of the heights.
  expect(wallet.blockHeight - payment.blockHeight + 1).toBeGreaterThan(6)
})

test('a payment between two wallets: saved, received with a notice, confirmed by a block', async () => {
  const [anna, ben] = await Promise.all([world.makeTestWallet('dogecoin'), world.makeTestWallet('dogecoin')])
  const heard = [listen(anna), listen(ben)]
  const { txid, networkFee } = await send(anna, await addressOf(ben), '5000000000')
  await settle()
  // The sender's amount includes the fee: with a fee of 1000 it would be -5000001000. The receiver
  // below sees the bare 5000000000.
  expect(heard[0]).toEqual(['balances', `newTransactions ${-5000000000n - BigInt(networkFee)}`])
  expect(heard[1]).toEqual(['balances', 'newTransactions 5000000000', 'addressChanged'])

  const [sent] = await anna.getTransactions({ currencyCode: 'DOGE' })
  // A height of 0 stands for a payment that is in no block yet.
  expect(sent).toMatchObject({ txid, blockHeight: 0, metadata: { name: 'Anna' }, deviceDescription: 'test device', otherParams: { unfilteredIndex: 0 } })
  expect(sent.spendTargets).toMatchObject([{ nativeAmount: '5000000000' }])
  expect(sent.signedTx).not.toBe('')

  // The arrays are emptied in place, since the listeners still hold them; new arrays would stay
  // empty.
  heard.forEach((list) => list.splice(0))
  await world.control.makeBlock()
  await settle()
  // A confirmation alters a known payment, so it gives neither a second notice nor a change of
  // balances.
  expect(heard[1]).toEqual(['transactionsChanged 5000000000'])
  expect((await ben.getTransactions({ currencyCode: 'DOGE' }))[0].blockHeight).toBe(ben.blockHeight)
})

test('a paused wallet answers from what it has stored; the next run finds what came meanwhile', async () => {
  const wallet = await world.makeTestWallet('litecoin')
  await wallet.renameWallet('Savings')
  await wallet.changePaused(true)
  const address = await addressOf(wallet)
  await world.control.payIn({ pluginId: 'litecoin', address, amount: '5' })
  // With the network cut, the copy made next can know nothing but what was stored before the
  // pause. Its balance therefore lacks the 5 that were paid in meanwhile.
  world.control.cut()

  const again = await world.makeTestWallet('litecoin', { keys: wallet.keys, paused: true })
  expect(again).toMatchObject({ name: 'Savings', balances: { LTC: '100000000' } })
  expect(await addressOf(again)).toBe(address)

  world.control.restore()
  const heard = listen(again)
  await startWallet(again)
  await settle()
  // This wallet had synced before, so what came during the pause counts as new, unlike the old
  // payment that a first sync finds.
  expect(heard).toEqual(['balances', 'newTransactions 5', 'addressChanged'])
})

test('resyncing starts over and reports old history without a notice', async () => {
  const wallet = await world.makeTestWallet('ethereum')
  const heard = listen(wallet)
  const ratios: number[] = []
  wallet.watch('syncRatio', (ratio) => ratios.push(ratio))
  await wallet.resyncBlockchain()
  await settle()
  // The balance is the same before and after, and no passing zero may be told in between. The
  // ratio falls to 0 and ends at 1.
  expect([heard, ratios]).toEqual([['transactionsChanged 200000000000000000'], [0, 1]])
})

test('a wallet that is imported from its seed finds its money, once', async () => {
  const old = await world.makeTestWallet('stellar')
  await old.changePaused(true)
  // The capitals, the leading space and the line break check that a seed may be pasted untidily.
  const wallet = await world.makeTestWallet('stellar', { importText: ` ${old.displayPrivateSeed!.toUpperCase()}\n`, paused: true })
  const heard = listen(wallet)
  await startWallet(wallet)
  await settle()
  expect(heard).toEqual(['balances', 'transactionsChanged 5000000000'])
  expect(wallet.keys.imported).toBe(true)
})

test('tokens: balances in order, sends that cost the chain’s own currency', async () => {
  const wallet = await world.makeTestWallet('ethereum')
  const usdc = wallet.currencyInfo.metaTokens.find(({ currencyCode }) => currencyCode === 'USDC')!
  const address = await addressOf(wallet)
  await wallet.enableTokens(['USDC', 'DAI'])
  const heard = listen(wallet)
  await world.control.payIn({ pluginId: 'ethereum', address, amount: '7000000', asset: usdc.contractAddress })
  await settle()
  await world.control.makeBlock()
  await settle()
  expect(heard).toEqual(['balances', 'newTransactions 7000000', 'transactionsChanged 7000000'])
  // Only the first two entries are compared here: the chain's own currency comes first and the
  // tokens follow in the order in which they were enabled.
  expect(Object.entries(wallet.balances).slice(0, 2)).toEqual([
    ['ETH', '200000000000000000'],
    ['USDC', '7000000'],
  ])

  const { parentNetworkFee } = await send(wallet, '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed', '2000000', 'USDC')
  // The tokens fall from 7000000 to 5000000, while the fee is taken from ETH alone.
  expect(wallet.balances).toEqual({ ETH: (200000000000000000n - BigInt(parentNetworkFee!)).toString(), USDC: '5000000', DAI: '0' })
  // One send leaves two entries: the token's shows no fee of its own but names the parent fee, and
  // the ETH one consists of that fee and has no targets.
  expect((await wallet.getTransactions({ currencyCode: 'USDC' }))[0]).toMatchObject({ nativeAmount: '-2000000', networkFee: '0', parentNetworkFee })
  expect((await wallet.getTransactions({ currencyCode: 'ETH' }))[0]).toMatchObject({ nativeAmount: `-${parentNetworkFee}`, spendTargets: [] })

  await wallet.changeEnabledTokens(['DAI'])
  // The new list replaces the old one, so USDC is gone from the balances.
  expect(Object.keys(wallet.balances)).toEqual(['ETH', 'DAI'])
})

test('a paused copy in another tab hears of the new address', async () => {
  const device = memoryDevice()
  // Both worlds stand on the same device, as two tabs of one browser would, and share what is
  // stored.
  const [here, there] = [makeTestWallets(device()), makeTestWallets(device())]
  const wallet = await here.makeTestWallet('bitcoin')
  const copy = await there.makeTestWallet('bitcoin', { keys: wallet.keys, paused: true })
  const heard = listen(copy)
  await here.control.payIn({ pluginId: 'bitcoin', address: await addressOf(copy), amount: '5' })
  await settle()
  // The paused copy does not sync. It hears through the shared state, which brings funds and
  // address but no events about transactions.
  expect(heard).toEqual(['balances', 'addressChanged'])
  expect(await addressOf(copy)).toBe(await addressOf(wallet))
  here.close()
  there.close()
})

test('a history that could not be read once is read the next time', async () => {
  const store = memoryStore()
  // The read function uses a variable that is declared further down, which works as long as
  // nothing reads before that declaration has run.
  const io = memoryIo({
    ...store,
    read: (name) => (broken ? Promise.reject(new Error('busy')) : store.read(name)),
    readMany: () => Promise.reject(new Error('busy')),
  })
  let broken = false
  const old = makeTestWallets(io)
  const wallet = await old.makeTestWallet('ethereum', { paused: true })
  // The block after payment 120 leaves 30 payments pending, so the history has both kinds. With
  // the old payment there are 151.
  for (let i = 1; i <= 150; ++i) {
    await old.control.payIn({ pluginId: 'ethereum', address: await addressOf(wallet), amount: '1' })
    if (i === 120) await old.control.makeBlock()
  }
  await startWallet(wallet)
  broken = true
  await expect(wallet.getTransactions({ currencyCode: 'ETH' })).rejects.toThrow('busy')
  broken = false
  // The failed read must not be remembered as an empty or broken history: the same wallet gives
  // the whole list once the storage answers again.
  expect(await wallet.getTransactions({ currencyCode: 'ETH' })).toHaveLength(151)
  old.close()
})

test('what keeps failing in the background is reported once', async () => {
  const store = memoryStore()
  let broken = true
  const failing = makeTestWallets(memoryIo({ ...store, write: (name, text) => (broken ? Promise.reject(new Error('full')) : store.write(name, text)) }))
  broken = false
  const wallet = await failing.makeTestWallet('ethereum', { paused: true })
  broken = true
  // Callbacks such as setImmediate stay real so that work in memory can go on, while the waiting
  // times run on fake timers.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask', 'Date'] })
  await wallet.changePaused(false)
  // Each round lets pending work finish and then moves the timers on by three seconds, which
  // leaves room for several failed attempts before the single error is counted.
  for (let i = 0; i < 3; ++i) {
    await new Promise(setImmediate)
    await jest.advanceTimersByTimeAsync(3000)
  }
  expect(failing.errors).toEqual([new Error('full')])
  failing.close()
  jest.useRealTimers()
})

test('a closed wallet starts nothing any more', async () => {
  const wallet = await world.makeTestWallet('bitcoin', { paused: true })
  // The cleanup after the test closes the same world again, so closing has to bear a second call.
  world.close()
  // The timers are faked only now, so the count covers just those that starting the closed wallet
  // would set.
  jest.useFakeTimers()
  await wallet.changePaused(false)
  expect(jest.getTimerCount()).toBe(0)
  jest.useRealTimers()
})

test('amounts of coins', async () => {
  const wallet = await world.makeTestWallet('bitcoin', { paused: true })
  // Bitcoin has eight digits, so the ninth is cut off; rounding would give 123456790.
  expect(await wallet.denominationToNative('1.234567899', 'BTC')).toBe('123456789')
  await expect(wallet.denominationToNative('1.2.3', 'BTC')).rejects.toThrow('no amount')
})

test('pages, dates and searches of a long history', async () => {
  const wallet = await world.makeTestWallet('ethereum', { paused: true })
  const address = await addressOf(wallet)
  const large = '1234050000000000000000'
  await world.control.payIn({ pluginId: 'ethereum', address, amount: large })
  // The large payment, these 420 and the old one make 422. Blocks come after 100, 200, 300 and
  // 400, so the last 20 stay pending.
  for (let i = 1; i <= 420; ++i) {
    await world.control.payIn({ pluginId: 'ethereum', address, amount: String(i) })
    if (i % 100 === 0) await world.control.makeBlock()
  }
  await startWallet(wallet)
  const currencyCode = 'ETH'
  expect(await wallet.getNumTransactions({ currencyCode })).toBe(422)
  const page = await wallet.getTransactions({ currencyCode, startIndex: 200, startEntries: 3 })
  // The newest payment, 420, has index 0, so index 200 is the payment of 220.
  expect(page.map(({ nativeAmount, otherParams }) => [nativeAmount, otherParams.unfilteredIndex])).toEqual([
    ['220', 200],
    ['219', 201],
    ['218', 202],
  ])

  const changed = listen(wallet)
  await wallet.saveTxMetadata(page[1].txid, currencyCode, { name: 'Bakery', notes: 'bread' })
  expect(changed).toEqual(['transactionsChanged 219'])
  const found = await wallet.getTransactions({ currencyCode, searchString: 'baKE', startIndex: 0, startEntries: 10 })
  // The index is the place in the whole history, 201, although the search found a single entry.
  // The search also ignores capitals.
  expect(found).toMatchObject([{ metadata: { name: 'Bakery', notes: 'bread' }, otherParams: { unfilteredIndex: 201 } }])
  // The same 1234.05 coins are written with different separators and digits. In the last form the
  // dot has to be understood as a mark between thousands, not as a decimal point.
  for (const searchString of ['1234.05', '1,234.0', '1.234,05', '1\u202f234,05', "1'234.05", '١٢٣٤٫٠٥', '1.234']) {
    expect(await wallet.getTransactions({ currencyCode, searchString })).toMatchObject([{ nativeAmount: large }])
  }
  const now = Date.now()
  // All the payments of this test are younger than ten minutes, so only the old one lies before
  // this date.
  expect(await wallet.getTransactions({ currencyCode, endDate: new Date(now - 600_000) })).toHaveLength(1)
  expect(await wallet.getTransactions({ currencyCode, startDate: new Date(now + 600_000) })).toEqual([])
})

test('what a payment was worth stays so when its wallet comes back with another fiat currency', async () => {
  const wallet = await world.makeTestWallet('bitcoin')
  const read = async () => (await wallet.getTransactions({ currencyCode: 'BTC' }))[0]
  const { txid } = await read()
  const change = (amountFiat: number) => wallet.saveTxMetadata(txid, 'BTC', { name: 'Ann', amountFiat })
  await change(100)
  await wallet.describe({ fiatCurrencyCode: 'iso:JPY' })
  const { amountFiat = 0, ...metadata } = (await read()).metadata!
  // The amount was saved as 100 in the first currency, so dividing the converted one by 100 gives
  // the rate.
  expect([Math.round(amountFiat / 100), metadata]).toEqual([145, { name: 'Ann' }]) // at some 145 yen for a dollar
  await change(700)
  // An amount saved after the change is already in the new currency and comes back unconverted.
  expect((await read()).metadata).toEqual({ name: 'Ann', amountFiat: 700 })
})

test('a wallet in a log shows no secrets', async () => {
  const wallet = await world.makeTestWallet('bitcoin')
  const [transaction] = await wallet.getTransactions({ currencyCode: 'BTC' })
  // The wallet, a payment and the dump are each turned into text, since any of them could end up
  // in a log.
  const text = JSON.stringify([wallet, transaction, await wallet.dumpData()])
  for (const secret of [wallet.keys.seed, wallet.keys.privateKey, wallet.keys.syncKey, wallet.keys.xpub]) expect(text).not.toContain(secret)
})
