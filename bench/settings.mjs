// What the settings of an account with many wallets cost: another default currency, and the return of half of its wallets.
import { logIn, openWallets, skipLesson } from '../tools/benchPage.mjs'

const size = 1000
const fiats = { EUR: '€', GBP: '£', JPY: '¥', USD: '$' }

/** Runs in the page: from the tap on a currency until the total below the settings is drawn in it. */
async function chooseFiat({ code, symbol }) {
  const find = (text) => [...document.querySelectorAll('[role=button]')].find(({ textContent }) => textContent.includes(text))
  const start = performance.now()
  find(`${code} - ${symbol}`).click()
  while (!new RegExp(`\\${symbol} [1-9]`).test(find('Total Balance').textContent)) await new Promise(requestAnimationFrame)
  return performance.now() - start
}

/** Runs in the page: puts every second wallet away. */
async function archiveHalf() {
  const context = await globalThis.zelkTestControl.makeContext()
  const account = await context.loginWithPassword('bench', 'Correct horse 1', { pauseWallets: true })
  const half = account.activeWalletIds.filter((_, index) => index % 2 === 1)
  await account.changeWalletStates(Object.fromEntries(half.map((id) => [id, { archived: true }])))
  await account.logout()
}

/** Runs in the page: from the tap until the settings give way to the wallet list. */
async function restore() {
  const confirm = [...document.querySelectorAll('[role=button]')].find(({ textContent }) => textContent === 'Confirm')
  const isOpen = () => [...document.querySelectorAll('[role=switch]')].some((row) => row.checkVisibility())
  const start = performance.now()
  confirm.click()
  while (isOpen()) await new Promise(requestAnimationFrame)
  return performance.now() - start
}

async function openSettings(page) {
  await skipLesson(page)
  await page.waitForTimeout(5000 + 10 * size) // the wallets wake
  await page.getByRole('button', { name: 'Account', exact: true }).click()
  await page.getByRole('button', { name: 'Settings', exact: true }).click()
}

export async function bench(setup) {
  const { context, page } = await openWallets(setup, size)
  await logIn(page)
  await openSettings(page)
  const times = []
  for (const [code, symbol] of Object.entries({ ...fiats, ...fiats })) {
    await page.getByRole('button', { name: 'Default Currency' }).click()
    await page.getByLabel('Select a currency').fill(code)
    await page.waitForTimeout(500)
    times.push(await page.evaluate(chooseFiat, { code, symbol }))
    await page.waitForTimeout(1000)
  }
  times.sort((a, b) => a - b)
  console.log(`${size} wallets: the total shows in another currency after ${Math.round(times[times.length >> 1])} ms`)

  await page.reload()
  await page.waitForFunction(() => globalThis.zelkTestControl)
  await page.evaluate(archiveHalf)
  await logIn(page)
  await openSettings(page)
  await page.getByRole('button', { name: 'Restore Wallets' }).click()
  await page.waitForTimeout(1000)
  console.log(`  ${size / 2} wallets are restored after ${Math.round(await page.evaluate(restore))} ms`)
  await context.close()
}
