// The list of a wallet with 20,000 payments, of which every twentieth has notes.
const payments = 20_000
const loaded = 5000
const pin = '1234'

/** Runs in the page. Gives the wallet's address. */
async function fill({ payments, pin }) {
  const { makeContext, payInMany } = globalThis.zelkTestControl
  const context = await makeContext()
  const account = await context.createAccount('bench', 'Correct horse 1', pin, { pauseWallets: true })
  const wallet = await account.createCurrencyWallet('wallet:bitcoin', { name: 'Savings', fiatCurrencyCode: 'iso:USD' })
  const { publicAddress: address } = await wallet.getReceiveAddress()
  const start = Math.floor(Date.now() / 1000) - payments * 100
  const txids = await payInMany(Array.from({ length: payments }, (_, i) => ({ pluginId: 'bitcoin', address, amount: String(1000 + i), date: start + i * 100 })))
  const synced = new Promise((resolve) => wallet.watch('syncRatio', (ratio) => ratio === 1 && resolve()))
  await wallet.changePaused(false)
  await synced
  for (let i = 0; i < payments; i += 20) await wallet.saveTxMetadata(txids[i], 'BTC', { name: `Payer ${i}.`, category: 'Income:Sales', notes: `Invoice ${i}` })
  await account.logout()
  return address
}

/** Runs in the page, before the app: `measure` tells how long something takes to show, and the longest block on the way. */
function addMeasure() {
  globalThis.measure = async (run, isShown) => {
    const probe = new TaskController({ priority: 'user-blocking' })
    const start = performance.now()
    let [last, longest] = [start, 0]
    function look() {
      longest = Math.max(longest, performance.now() - last)
      last = performance.now()
      scheduler.postTask(look, { delay: 2, signal: probe.signal }).catch(() => {})
    }
    look()
    await run()
    while (!isShown(document.getElementById('root').textContent)) await new Promise(requestAnimationFrame)
    const duration = performance.now() - start
    await new Promise((resolve) => setTimeout(resolve, 300))
    look()
    probe.abort()
    return `${Math.round(duration)} ms, longest block ${Math.round(longest)} ms`
  }
}

const open = () =>
  globalThis.measure(
    () => [...document.querySelectorAll('[role=button]')].find(({ textContent }) => textContent.includes('Savings')).click(),
    (text) => text.includes('Received Bitcoin'),
  )

/** Runs in the page: to the end again and again until that many rows are there, then back like after strong pushes. */
async function scroll(rows) {
  const list = [...document.querySelectorAll('div')].find((each) => each.scrollHeight > each.clientHeight + 10 && getComputedStyle(each).overflowY === 'auto')
  const frame = () => new Promise(requestAnimationFrame)
  const rowHeight = 68
  const loading = await globalThis.measure(
    async () => {
      for (; list.scrollHeight < rows * rowHeight; await frame()) list.scrollTop = list.scrollHeight
    },
    () => true,
  )
  const scrolling = await globalThis.measure(
    async () => {
      for (; list.scrollTop > 0; await frame()) list.scrollTop -= 1500
    },
    () => true,
  )
  return { loading, scrolling }
}

const search = () =>
  globalThis.measure(
    () => document.activeElement.blur(),
    (text) => text.includes('Payer 19980.') && !text.includes('Payer 19960.'),
  )

const pay = (address) =>
  globalThis.measure(
    () => globalThis.zelkTestControl.payIn({ pluginId: 'bitcoin', address, amount: '777700000' }),
    (text) => text.includes('+ ₿ 7.777'),
  )

export async function bench({ browser, serveBuild }) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en-US' })
  const page = await context.newPage()
  await page.addInitScript(addMeasure)
  await page.goto(await serveBuild('test'))
  await page.waitForFunction(() => globalThis.zelkTestControl)
  const address = await page.evaluate(fill, { payments, pin })
  await page.reload()
  await page.getByRole('button', { name: '5', exact: true }).waitFor()
  await page.keyboard.type(pin)
  await page.getByRole('dialog').waitFor()
  await page.keyboard.press('Escape')
  await page.waitForTimeout(4000) // scenes load while somebody reads

  console.log(`${payments} payments: first rows after ${await page.evaluate(open)}`)
  await page.waitForTimeout(1000)
  const { loading, scrolling } = await page.evaluate(scroll, loaded)
  console.log(`  loading ${loaded} of them: ${loading}`)
  console.log(`  scrolling through these: ${scrolling}`)
  await page.getByLabel('Search Transactions').fill('Payer 19980.')
  console.log(`  a search: ${await page.evaluate(search)}`)
  await page.getByRole('button', { name: 'Done' }).click()
  await page.waitForTimeout(500)
  console.log(`  another payment shows after ${await page.evaluate(pay, address)}`)
  await context.close()
}
