// An exchange in an account with many wallets: typing its amount, ten keys a second, and the way to a quote.
import { getMedian, logIn, openWallets, skipLesson, typeAmount } from '../tools/benchPage.mjs'

const size = 1000
const quotes = 15

/** Runs in the page: from the tap on "Next" until a quote is drawn that can be confirmed. */
async function askForQuote(next) {
  const start = performance.now()
  next.click()
  while (document.querySelector('[role=slider]') == null) await new Promise(requestAnimationFrame)
  await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
  return performance.now() - start
}

export async function bench(setup) {
  const { context, page } = await openWallets(setup, size)
  await logIn(page)
  await skipLesson(page)
  await page.waitForTimeout(15_000) // the wallets wake

  const button = (name) => page.getByRole('button', { name, exact: true })
  await page.getByRole('tab', { name: 'Exchange' }).click()
  for (const [side, wallet] of Object.entries({ Source: 'Wallet 0', Receiving: 'Wallet 1' })) {
    await button(`Select ${side} Wallet`).click()
    await page.getByRole('dialog').getByText(wallet, { exact: true }).first().click()
    await page.getByRole('dialog').waitFor({ state: 'detached' })
  }
  const field = page.getByLabel('Amount', { exact: true })
  await field.focus()
  const { amounts, longest } = await typeAmount(page, field.locator('..'))
  console.log(`${size} wallets, ten keys a second: both amounts of an exchange ${amounts} ms after the key, longest block ${longest} ms`)

  await page.keyboard.type('100')
  const times = []
  while (times.length < quotes) {
    times.push(await button('Next').evaluate(askForQuote))
    if (times.length === 1) await button('Accept').click() // the provider's terms
    await page.waitForTimeout(1000)
    await page.goBack()
    await page.waitForTimeout(1000)
  }
  console.log(`  a quote shows ${Math.round(getMedian(times))} ms after "Next", the first one after ${Math.round(times[0])} ms`)
  await context.close()
}
