// A wallet with a long history, as its owner meets it.
const payments = 20_000
const screen = { viewport: { width: 390, height: 844 }, locale: 'en-US' }
const pin = '1234'

/** Runs in the page: last month's payments, every twentieth with notes. */
async function fill({ payments, pin }) {
  const { makeContext, payInMany } = globalThis.zelkTestControl
  const context = await makeContext()
  const account = await context.createAccount('bench', 'Correct horse 1', pin, { pauseWallets: true })
  const wallet = await account.createCurrencyWallet('wallet:bitcoin', { name: 'Savings', fiatCurrencyCode: 'iso:USD' })
  const { publicAddress: address } = await wallet.getReceiveAddress()
  const now = new Date()
  const start = new Date(now.getFullYear(), now.getMonth() - 1, 2).getTime() / 1000
  const second = (25 * 24 * 60 * 60) / payments
  const receipts = Array.from({ length: payments }, (_, i) => ({
    pluginId: 'bitcoin',
    address,
    amount: String(1000 + i),
    date: Math.floor(start + i * second),
  }))
  const txids = await payInMany(receipts)
  const synced = new Promise((resolve) => wallet.watch('syncRatio', (ratio) => ratio === 1 && resolve()))
  await wallet.changePaused(false)
  await synced
  for (let i = 0; i < payments; i += 20) {
    await wallet.saveTxMetadata(txids[i], 'BTC', { name: `Payer ${i}`, category: 'Income:Sales', notes: `Invoice ${i}`, amountFiat: i })
  }
  await account.logout()
}

/** Runs in the page: from the press to the finished file, and the longest block on the way. */
async function exportFile() {
  const { createObjectURL } = URL
  const button = [...document.querySelectorAll('[role=button]')].find(({ textContent }) => textContent === 'Export')
  const probe = new TaskController({ priority: 'user-blocking' })
  const start = performance.now()
  let [last, longest] = [start, 0]
  function look() {
    longest = Math.max(longest, performance.now() - last)
    last = performance.now()
    scheduler.postTask(look, { delay: 2, signal: probe.signal }).catch(() => {})
  }
  const file = await new Promise((resolve) => {
    URL.createObjectURL = (blob) => {
      resolve(blob)
      return createObjectURL.call(URL, blob)
    }
    look()
    button.click()
  })
  const duration = performance.now() - start
  look()
  probe.abort()
  URL.createObjectURL = createObjectURL
  return { duration, longest, size: file.size }
}

export async function bench({ browser, serveBuild }) {
  const context = await browser.newContext(screen)
  const page = await context.newPage()
  await page.goto(await serveBuild('test'))
  await page.waitForFunction(() => globalThis.zelkTestControl)
  await page.evaluate(fill, { payments, pin })
  await page.reload()
  await page.getByRole('button', { name: '5', exact: true }).waitFor()
  await page.keyboard.type(pin)
  await page.getByRole('dialog').waitFor()
  await page.keyboard.press('Escape')

  const wallet = page.getByRole('button', { name: /Savings/ }).first()
  await wallet.press('Shift+F10')
  await page.getByRole('button', { name: 'Export Transactions' }).click()
  const session = await context.newCDPSession(page)
  for (const format of ['CSV', 'Quickbooks QBO']) {
    if (format !== 'CSV') await page.getByRole('radio', { name: format }).click()
    const { duration, longest, size } = await page.evaluate(exportFile)
    await session.send('HeapProfiler.collectGarbage')
    const { usedSize } = await session.send('Runtime.getHeapUsage')
    console.log(
      `history: ${payments} payments as ${format} after ${Math.round(duration)} ms, ${(size / 1e6).toFixed(1)} MB; longest block ${Math.round(longest)} ms, ${Math.round(usedSize / 1e6)} MB in use`,
    )
    await page.waitForTimeout(1000)
  }
  await context.close()
}
