// What several files of bench/ do in their page.
const pin = '1234'

/** Runs in the page: an account with money in every wallet, and tokens in every fifth. */
async function fillWallets({ size, pin }) {
  const { makeContext, payIn } = globalThis.zelkTestControl
  const context = await makeContext()
  const account = await context.createAccount('bench', 'Correct horse 1', pin, { pauseWallets: true })
  const types = ['bitcoin', 'ethereum', 'litecoin', 'dogecoin', 'bitcoincash']
  const addresses = []
  for (let i = 0; i < size; i++) {
    const pluginId = types[i % types.length]
    const wallet = await account.createCurrencyWallet(`wallet:${pluginId}`, { name: `Wallet ${i}`, fiatCurrencyCode: 'iso:USD' })
    const { publicAddress: address } = await wallet.getReceiveAddress()
    addresses.push({ pluginId, address })
    await payIn({ pluginId, address, amount: '1000000000' })
    await wallet.fileStore.setText('EnabledTokens.json', pluginId === 'ethereum' ? '["USDC","DAI","USDT"]' : '[]')
    const synced = new Promise((resolve) => wallet.watch('syncRatio', (ratio) => ratio === 1 && resolve()))
    await wallet.changePaused(false)
    await synced
    await wallet.changePaused(true)
  }
  await account.logout()
  return addresses
}

/** Runs in the page: an account whose only wallet was paid or has paid that often last month, every so many with notes. */
async function fillHistory({ pluginId, code, payments, pin, sent = false, noteEvery, notes = 'Invoice' }) {
  const { makeContext, payIn, payInMany, payOutMany } = globalThis.zelkTestControl
  const context = await makeContext()
  const account = await context.createAccount('bench', 'Correct horse 1', pin, { pauseWallets: true })
  const wallet = await account.createCurrencyWallet(`wallet:${pluginId}`, { name: 'Savings', fiatCurrencyCode: 'iso:USD' })
  const { publicAddress: address } = await wallet.getReceiveAddress()
  const now = new Date()
  const start = new Date(now.getFullYear(), now.getMonth() - 1, 2).getTime() / 1000
  const second = (25 * 24 * 60 * 60) / payments
  const list = Array.from({ length: payments }, (_, i) => ({ pluginId, address, amount: String(1000 + i), date: Math.floor(start + i * second) }))
  if (sent) await payIn({ pluginId, address, amount: `1${'0'.repeat(24)}`, date: start })
  const txids = await (sent ? payOutMany : payInMany)(list)
  const synced = new Promise((resolve) => wallet.watch('syncRatio', (ratio) => ratio === 1 && resolve()))
  await wallet.changePaused(false)
  await synced
  for (let i = 0; i < payments; i += noteEvery) {
    await wallet.saveTxMetadata(txids[i], code, { name: `Payer ${i}.`, category: 'Income:Sales', notes: `${notes} ${i}`, amountFiat: i })
  }
  await account.logout()
  return { address, loginKey: account.loginKey }
}

/** Runs in the page, before the app. */
function installProbe() {
  /** Looks ahead of all other work, but seldom enough to leave the browser next to nothing to clean up. Call the result for the longest time without a look. */
  globalThis.watchBlocks = () => {
    let last = performance.now()
    let longest = 0
    const probe = new TaskController({ priority: 'user-blocking' })
    function look() {
      const now = performance.now()
      longest = Math.max(longest, now - last)
      last = now
      scheduler.postTask(look, { delay: 2, signal: probe.signal }).catch(() => {})
    }
    look()
    return () => {
      look()
      probe.abort()
      return longest
    }
  }
  /** How long something takes to show, and the longest block until shortly after. */
  globalThis.measure = async (run, isShown) => {
    const getLongest = globalThis.watchBlocks()
    const start = performance.now()
    await run()
    while (!isShown(document.getElementById('root').textContent)) await new Promise(requestAnimationFrame)
    const duration = performance.now() - start
    await new Promise((resolve) => setTimeout(resolve, 300))
    return `${Math.round(duration)} ms, longest block ${Math.round(getLongest())} ms`
  }
}

const isReady = (page) => page.waitForFunction(() => globalThis.zelkTestControl)
const screen = { viewport: { width: 390, height: 844 }, locale: 'en-US' }
const made = new Map()

/** Opens the app on a device whose account has that many wallets. They are made once for all files of bench/. */
export async function openWallets({ browser, serveBuild }, size) {
  const appAddress = await serveBuild('test')
  if (!made.has(size)) {
    const context = await browser.newContext(screen)
    const page = await context.newPage()
    await page.goto(appAddress)
    await isReady(page)
    const addresses = await page.evaluate(fillWallets, { size, pin })
    made.set(size, { addresses, storageState: await context.storageState({ indexedDB: true }) })
    await context.close()
  }
  const { addresses, storageState } = made.get(size)
  const context = await browser.newContext({ ...screen, storageState })
  const page = await context.newPage()
  await page.goto(appAddress)
  await isReady(page)
  return { addresses, context, page }
}

/** Opens the app on a device whose account has one wallet with many payments. */
export async function openHistory({ browser, serveBuild }, options) {
  const context = await browser.newContext(screen)
  const page = await context.newPage()
  await page.goto(await serveBuild('test'))
  await isReady(page)
  const { address, loginKey } = await page.evaluate(fillHistory, { pin, ...options })
  return { address, context, loginKey, page }
}

/** Starts the app again, with `watchBlocks` and `measure` in its page. */
export async function restart(page) {
  await page.addInitScript(installProbe)
  await page.reload()
  await isReady(page)
}

/** Starts the app again and logs in by PIN. */
export async function logIn(page) {
  await restart(page)
  await page.getByRole('button', { name: '5', exact: true }).waitFor()
  await page.waitForTimeout(2000) // scenes load while somebody reads
  await page.keyboard.type(pin)
}

/** The first login on a device begins with a lesson. */
export async function skipLesson(page) {
  await page.getByRole('dialog').waitFor()
  await page.keyboard.press('Escape')
}

export const getMedian = (times) => times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)]

const typingRounds = 15
const typingRound = ['2', '3', 'Backspace', 'Backspace'] // from 1 to 123 dollars

/** Runs in the page: notes after which time each key's two amounts and its fee were drawn. */
function watchKeys(field) {
  const getLongest = globalThis.watchBlocks()
  const keys = []
  let typed = ''
  let before = ''
  const drawn = (note) => requestAnimationFrame(() => setTimeout(() => note(performance.now())))

  const observer = new MutationObserver(() => {
    const key = keys.at(-1)
    const text = field.innerText
    const coins = /[\d.]+ BTC/.exec(text)[0]
    if (!key.isShown) {
      if (!text.includes(`\n${Number(typed).toLocaleString('en-US')}\n`) || coins === before) return
      key.isShown = true
      before = coins
      drawn((time) => (key.amounts = time - key.start))
    }
    if (key.hasFee || field.querySelector('[aria-busy=true]') != null) return
    key.hasFee = true
    drawn((time) => (key.fee = time - key.start))
  })
  observer.observe(field, { subtree: true, childList: true, characterData: true, attributes: true })
  const listen = ({ key, timeStamp }) => {
    typed = key === 'Backspace' ? typed.slice(0, -1) : typed + key
    keys.push({ start: timeStamp })
  }
  addEventListener('keydown', listen, true)
  globalThis.stopWatchingKeys = () => {
    observer.disconnect()
    removeEventListener('keydown', listen, true)
    return { keys, longest: getLongest() }
  }
}

/** Types ten keys a second into the amount's field in focus, and yields the median times until what shows it has them. */
export async function typeAmount(page, shownIn) {
  await shownIn.evaluate(watchKeys)
  const start = Date.now()
  const all = ['1', ...Array(typingRounds).fill(typingRound).flat()]
  for (const [i, key] of all.entries()) {
    await page.waitForTimeout(Math.max(0, start + i * 100 - Date.now()))
    await page.keyboard.press(key)
  }
  await page.waitForTimeout(3000)
  const { keys, longest } = await page.evaluate(() => globalThis.stopWatchingKeys())
  const missing = keys.filter(({ amounts }) => amounts == null).length
  if (missing > 0 || keys.length !== all.length || keys.at(-1).fee == null) throw new Error(`${missing} of ${keys.length} keys never showed`)
  await page.keyboard.press('Backspace')

  const median = (name) => Math.round(getMedian(keys.flatMap((key) => key[name] ?? [])))
  return { amounts: median('amounts'), fee: median('fee'), longest: Math.round(longest) }
}
