// The wallet core alone: how fast an account with many wallets and transactions opens, and one with many sent payments.
import { openHistory, restart } from '../tools/benchPage.mjs'

/**
 * Must divide the payments evenly: 20000 / 500 - 1 gives arrays of 39 payments, while a fraction
 * would make Array() throw a RangeError.
 */
const wallets = 500
const payments = 20_000
const sentPayments = 10_000

/** Runs in the page. */
async function fill({ wallets, payments }) {
  const { makeContext, payInMany } = globalThis.zelkTestControl
  const context = await makeContext()
  const account = await context.createAccount('bench', 'Correct horse 1', '1234', { pauseWallets: true })
  const types = ['bitcoin', 'ethereum', 'litecoin', 'dogecoin', 'bitcoincash']
  for (let i = 0; i < wallets; i++) {
    // Goes round the five types, so 500 wallets make 100 of each.
    const pluginId = types[i % types.length]
    const wallet = await account.createCurrencyWallet(`wallet:${pluginId}`, { name: `Wallet ${i}`, fiatCurrencyCode: 'iso:EUR' })
    const { publicAddress: address } = await wallet.getReceiveAddress()
    // Watches before the wallet is unpaused, or a sync that ends quickly could be missed and the
    // wait would never end.
    const synced = new Promise((resolve) => wallet.watch('syncRatio', (ratio) => ratio === 1 && resolve()))
    await payInMany(Array(payments / wallets - 1).fill({ pluginId, address, amount: '1000000000000' }))
    await wallet.changePaused(false)
    await synced
    // Paused again before the next one is made, so only one wallet of this account syncs at a
    // time.
    await wallet.changePaused(true)
  }
  // The other functions log in with this key, which spares them the password and keeps that step
  // out of their times.
  return account.loginKey
}

/**
 * Times the login up to the balances, then the second page of ten transactions in 50 wallets. All
 * wallets stay paused, so what it finds comes from what fill has stored and not from a new sync.
 */
async function open(loginKey) {
  const context = await globalThis.zelkTestControl.makeContext()
  const start = performance.now()
  const account = await context.loginWithKey('bench', loginKey, { pauseWallets: true })
  const opened = Object.values(account.currencyWallets)
  // Balances are strings of digits, hence the comparison with '0' as text. Counting them within
  // the timed span also makes sure that each one has really been read.
  const readable = opened.filter(({ balances, currencyInfo }) => balances[currencyInfo.currencyCode] !== '0').length
  const balancesAfter = performance.now() - start
  const pageTimes = []
  // The indices 25 and 49 below rely on exactly 50 times, so the account needs at least that many
  // wallets.
  for (const wallet of opened.slice(0, 50)) {
    const { currencyCode } = wallet.currencyInfo
    await wallet.getTransactions({ currencyCode, startEntries: 10 }) // reads what it needs
    const pageStart = performance.now()
    // Only this second page is timed, rows 10 to 19, as the first call has already paid for the
    // wallet's opening reads.
    await wallet.getTransactions({ currencyCode, startIndex: 10, startEntries: 10 })
    pageTimes.push(performance.now() - pageStart)
  }
  // Sorts by number, since sort() without a function would compare the times as text. After that
  // index 25 is the median and index 49 the slowest.
  pageTimes.sort((a, b) => a - b)
  await account.logout()
  return { readable, balancesAfter, pageTime: pageTimes[25], slowestPage: pageTimes[49] }
}

/** Derives the password's key while something else wants to run as often as it can. */
async function derive(loginKey) {
  const context = await globalThis.zelkTestControl.makeContext()
  const account = await context.loginWithKey('bench', loginKey, { pauseWallets: true })
  // The two ports keep a loop of messages going: each one that arrives at port1 sends the next
  // through port2. A message is a task of its own, so it can run only when nothing holds the main
  // thread.
  const { port1, port2 } = new MessageChannel()
  let [longest, last] = [0, performance.now()]
  port1.onmessage = () => {
    // The gap between two messages is the time that something else held the thread: messages at
    // 100 ms and 130 ms make a block of 30 ms.
    longest = Math.max(longest, performance.now() - last)
    last = performance.now()
    port2.postMessage(0)
  }
  port2.postMessage(0)
  const start = performance.now()
  const isRight = await account.checkPassword('Correct horse 1')
  const duration = performance.now() - start
  // Ends the loop, which would otherwise keep the page busy during the logout and the next
  // measurement.
  port1.close()
  await account.logout()
  return { isRight, duration, longest }
}

/** Pays from one wallet to another, and notes whose texts that reads or writes. */
async function pay(loginKey) {
  const context = await globalThis.zelkTestControl.makeContext()
  const account = await context.loginWithKey('bench', loginKey, { pauseWallets: true })
  const pair = Object.values(account.currencyWallets)
    .filter(({ currencyInfo }) => currencyInfo.pluginId === 'litecoin')
    .slice(0, 2)
  // Both wallets are in sync before the store's methods are wrapped, so that reads and writes of
  // this first sync are not counted as the payment's.
  for (const wallet of pair) {
    const synced = new Promise((resolve) => wallet.watch('syncRatio', (ratio) => ratio === 1 && resolve()))
    await wallet.changePaused(false)
    await synced
  }
  const [from, to] = pair
  const touched = new Set()
  // The position tells where the key stands among the parameters: put(value, key) has it second,
  // get(key) first.
  for (const [method, position] of [
    ['put', 1],
    ['get', 0],
  ]) {
    const original = IDBObjectStore.prototype[method]
    // Must be a function with its own this, as the original needs the store it was called on. The
    // wrapper stays until the page closes, which is why bench calls pay last on this page.
    IDBObjectStore.prototype[method] = function (...parameters) {
      touched.add(parameters[position])
      return original.apply(this, parameters)
    }
  }
  // Listens before anything is sent, so that the payment can't arrive unnoticed.
  const received = new Promise((resolve) => to.on('newTransactions', resolve))
  const { publicAddress } = await to.getReceiveAddress()
  const start = performance.now()
  const unsigned = await from.makeSpend({ spendTargets: [{ publicAddress, nativeAmount: '100000' }], metadata: { name: 'Bench' } })
  // From the inside out: sign, broadcast, save. The clock stops only once the payment is saved and
  // the other wallet has reported it too.
  await from.saveTx(await from.broadcastTx(await from.signTx(unsigned)))
  await received
  const duration = performance.now() - start
  const names = [...touched]
  // Takes the wallet's id out of names like accounts/<account>/<id>/..., where the id is a w with
  // 32 characters after it. Other names yield an empty list, which flatMap drops, and the set
  // counts a wallet once however many of its texts were touched.
  const walletIds = new Set(names.flatMap((name) => /^accounts\/\w+\/(w\w{32})\//.exec(name)?.[1] ?? []))
  return { duration, wallets: walletIds.size, ledger: names.filter((name) => name.startsWith('ledger/')).length, texts: names.length }
}

/** Reads a history of sent payments page by page, then sends more while something else wants to run as often as it can. */
async function readSent(loginKey) {
  const account = await (await globalThis.zelkTestControl.makeContext()).loginWithKey('bench', loginKey, { pauseWallets: true })
  const [wallet] = Object.values(account.currencyWallets)
  const synced = new Promise((resolve) => wallet.watch('syncRatio', (ratio) => ratio === 1 && resolve()))
  await wallet.changePaused(false)
  await synced
  const pageLength = 40
  const pages = []
  // Reads 4000 / 40 = 100 pages, from the first row on.
  for (let startIndex = 0; startIndex < 4000; startIndex += pageLength) {
    const start = performance.now()
    const page = await wallet.getTransactions({ currencyCode: 'ETH', startIndex, startEntries: pageLength })
    pages.push(performance.now() - start)
    // With a note on every sixteenth payment, 40 in a row hold two or three of them. Fewer names
    // mean that the details were not read, and the times would be worthless.
    if (page.filter(({ metadata }) => metadata.name).length < 2) throw new Error('Payments have lost their details')
  }
  const spendTargets = [{ publicAddress: '0x9858EfFD232B4033E47d90003D41EC34EcaEda94', nativeAmount: '1000' }]
  const blocks = []
  for (let round = 0; round < 15; round++) {
    const sent = await wallet.broadcastTx(await wallet.signTx(await wallet.makeSpend({ spendTargets, metadata: { name: 'Bench' } })))
    // Starts after the broadcast, so that only saving the payment and reading the first page again
    // count as blocks.
    const getLongest = globalThis.watchBlocks()
    await wallet.saveTx({ ...sent, metadata: { name: 'Saved' } })
    await wallet.getTransactions({ currencyCode: 'ETH', startEntries: pageLength })
    blocks.push(getLongest())
  }
  await account.logout()
  // Sorts a copy, so pages[0] is still the first page read. Of 100 pages it takes index 50, of 15
  // blocks index 7.
  const median = (list) => list.toSorted((a, b) => a - b)[Math.floor(list.length / 2)]
  return { first: pages[0], page: median(pages), block: median(blocks), worstBlock: Math.max(...blocks) }
}

async function benchSent(setup) {
  // Sixteen payments share a file of details: one long note fills it like sixteen signed payments, in a sixteenth of the time.
  const options = { pluginId: 'ethereum', code: 'ETH', payments: sentPayments, sent: true, noteEvery: 16, notes: 'Invoice '.repeat(16 * 170) }
  const { context, loginKey, page } = await openHistory(setup, options)
  // Without this the page would still hold what it had in memory from making the history.
  await restart(page)
  const sent = await page.evaluate(readSent, loginKey)
  console.log(
    `core: with ${sentPayments} sent payments, a page of 40 with its details after ${sent.page.toFixed(1)} ms, the first one after ${Math.round(sent.first)} ms`,
  )
  console.log(`  saving one more blocks for ${sent.block.toFixed(1)} ms, at worst ${sent.worstBlock.toFixed(1)}`)
  await context.close()
}

/**
 * Fills the account once, then measures it in the same browser context, whose storage all later
 * steps share. The sent payments come last, in a context of their own.
 */
export async function bench({ browser, serveBuild }) {
  const context = await browser.newContext()
  const page = await context.newPage()
  await page.goto(await serveBuild('test'))
  const ready = () => page.waitForFunction(() => globalThis.zelkTestControl)
  await ready()
  const loginKey = await page.evaluate(fill, { wallets, payments })
  for (let round = 0; round < 3; round++) {
    // A reload empties the page's memory but keeps the stored account, so each round opens it from
    // storage. The test control is gone as well and has to be waited for again.
    await page.reload()
    await ready()
    const { readable, balancesAfter, pageTime, slowestPage } = await page.evaluate(open, loginKey)
    console.log(
      `core: ${readable} balances after ${Math.round(balancesAfter)} ms, a page of transactions after ${pageTime.toFixed(1)} ms, at worst ${slowestPage.toFixed(1)}`,
    )
  }
  const key = await page.evaluate(derive, loginKey)
  // The time of a check that fails says nothing about the right password's key, so the run stops
  // here.
  if (!key.isRight) throw new Error('The password gives another key')
  console.log(`core: a key derived in ${Math.round(key.duration)} ms; the longest block was ${Math.round(key.longest)} ms`)
  const payment = await page.evaluate(pay, loginKey)
  console.log(
    `core: a payment took ${Math.round(payment.duration)} ms and touched ${payment.texts} texts: of ${payment.wallets} wallets, ${payment.ledger} of the ledger`,
  )
  await context.close()
  await benchSent({ browser, serveBuild })
}
