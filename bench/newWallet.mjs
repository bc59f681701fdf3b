// The 1001st wallet: from the tap on "Create Wallet" until the wallet list shows it.
import { logIn, openWallets, skipLesson } from '../tools/benchPage.mjs'

const size = 1000

/** Runs in the page. */
async function create(name) {
  // Asks for the currency code in front of the name, so that another button with just the name
  // doesn't count as the row in the list.
  const isListed = () => [...document.querySelectorAll('[role=button]')].some(({ textContent }) => textContent.startsWith('BTC') && textContent.includes(name))
  const button = [...document.querySelectorAll('[role=button]')].findLast(({ textContent }) => textContent === 'Create Wallet')
  // Watches from before the click, so that blocks in the click's own handlers count.
  const getLongest = globalThis.watchBlocks()
  const start = performance.now()
  button.click()
  while (!isListed()) await new Promise(requestAnimationFrame)
  const time = performance.now() - start
  // The time is already taken; this half second only lets blocks show that come after the row has
  // appeared.
  await new Promise((resolve) => setTimeout(resolve, 500))
  return `${Math.round(time)} ms, longest block ${Math.round(getLongest())} ms`
}

export async function bench(setup) {
  const { context, page } = await openWallets(setup, size)
  await logIn(page)
  await skipLesson(page)
  // Grows with the number of wallets: 5000 + 10 * 1000 makes 15 seconds here.
  await page.waitForTimeout(5000 + 10 * size) // the wallets wake up

  const button = (name) => page.getByRole('button', { name, exact: true })
  await button('Sort Wallets').click()
  await page.getByRole('radio', { name: 'Sort by name' }).click() // or the new one would lie far below
  await page.keyboard.press('Escape')
  await page.waitForTimeout(1000)

  await button('Add Wallet').first().click()
  await page.getByLabel('Choose a wallet type').fill('segwit')
  await page.getByRole('button', { name: /no Segwit/ }).click()
  await page.getByLabel('Choose a fiat currency').fill('usd')
  await page.getByRole('button', { name: /^USD/ }).click()
  await page.getByLabel('New Wallet Name').fill('A new one')
  await button('Next').click()
  // create looks for this button just once and would throw if it weren't there yet.
  await button('Create Wallet').waitFor()
  await page.waitForTimeout(1000)
  console.log(`${size} wallets: another one is there after ${await page.evaluate(create, 'A new one')}`)
  await context.close()
}
