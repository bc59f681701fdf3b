// A token of the user's own in an account of 1000 wallets: added to one of them, and deleted.
import { logIn, openWallets, skipLesson } from '../tools/benchPage.mjs'

const form = {
  'Token Name': 'Own Coin',
  'Token Code': 'OWN',
  'Contract Address': '0x1111111111111111111111111111111111111111',
  'Number of Decimal Places': '6',
}

/** Runs in the page: presses a button, and waits for the token's row in the wallet's list to come or go. */
async function press({ label, isThere }) {
  const hasRow = () => document.querySelector('[role=switch][aria-label=OWN]') != null
  const button = [...document.querySelectorAll('[role=button]')].findLast(({ textContent }) => textContent === label)
  const getLongest = globalThis.watchBlocks()
  const start = performance.now()
  button.click()
  while (hasRow() !== isThere) await new Promise(requestAnimationFrame)
  const time = performance.now() - start
  await new Promise((resolve) => setTimeout(resolve, 500))
  return `${Math.round(time)} ms, longest block ${Math.round(getLongest())} ms`
}

export async function bench(setup) {
  const { context, page } = await openWallets(setup, 1000)
  await logIn(page)
  await skipLesson(page)
  await page.waitForTimeout(15_000) // the wallets wake up

  const button = (name) => page.getByRole('button', { name, exact: true }).last()
  await button('Add Token').click()
  await page.getByRole('dialog').getByLabel('Search Wallets').fill('Wallet 1')
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^ETH.*Wallet 1/ })
    .first()
    .click()
  await button('Add Custom').click()
  for (const [label, text] of Object.entries(form)) await page.getByLabel(label).fill(text)
  console.log(`1000 wallets: a custom token is there after ${await page.evaluate(press, { label: 'Save', isThere: true })}`)

  await page.getByLabel('Search Tokens').fill('own')
  await page.getByRole('button', { name: 'OWN Own Coin' }).click()
  await button('Delete Token').click()
  await button('Delete').waitFor()
  await page.waitForTimeout(500)
  console.log(`  and gone after ${await page.evaluate(press, { label: 'Delete', isThere: false })}`)
  await context.close()
}
