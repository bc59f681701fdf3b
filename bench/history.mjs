// A wallet with a long history, as its owner meets it: the list, a search, another payment, the export.
import { logIn, openHistory, skipLesson } from '../tools/benchPage.mjs'

const payments = 20_000
const loaded = 5000

const open = () =>
  globalThis.measure(
    () => [...document.querySelectorAll('[role=button]')].find(({ textContent }) => textContent.includes('Savings')).click(),
    (text) => text.includes('Received Bitcoin'),
  )

/** Runs in the page: to the end again and again until that many rows are there, then back like after strong pushes. */
async function scroll(rows) {
  const isList = (each) => each.scrollHeight > each.clientHeight + 10 && getComputedStyle(each).overflowY === 'auto'
  const list = [...document.querySelectorAll('div')].find((each) => isList(each) && each.textContent.includes('Received')) // the wallets' one lies behind it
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

/** Runs in the page: from the press to the finished file. */
async function exportFile() {
  const { createObjectURL } = URL
  let size = 0
  URL.createObjectURL = (blob) => {
    size = blob.size
    return createObjectURL.call(URL, blob)
  }
  const time = await globalThis.measure(
    () => [...document.querySelectorAll('[role=button]')].find(({ textContent }) => textContent === 'Export').click(),
    () => size > 0,
  )
  URL.createObjectURL = createObjectURL
  return `${time}, ${(size / 1e6).toFixed(1)} MB`
}

export async function bench(setup) {
  const { address, context, page } = await openHistory(setup, { pluginId: 'bitcoin', code: 'BTC', payments, noteEvery: 20 })
  await logIn(page)
  await skipLesson(page)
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

  await page.getByRole('button', { name: 'Later' }).click() // so much money brings the offer of a password recovery
  await page.waitForTimeout(500)
  await page.goBack()
  const wallet = page.getByRole('button', { name: /Savings/ }).first()
  await wallet.press('Shift+F10')
  await page.getByRole('button', { name: 'Export Transactions' }).click()
  await page.getByRole('button', { name: 'Export', exact: true }).waitFor()
  const session = await context.newCDPSession(page)
  for (const format of ['CSV', 'Quickbooks QBO']) {
    if (format !== 'CSV') await page.getByRole('radio', { name: format }).click()
    const file = await page.evaluate(exportFile)
    await session.send('HeapProfiler.collectGarbage')
    const { usedSize } = await session.send('Runtime.getHeapUsage')
    console.log(`  all as ${format} after ${file}; ${Math.round(usedSize / 1e6)} MB in use`)
    await page.waitForTimeout(1000)
  }
  await context.close()
}
