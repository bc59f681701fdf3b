// Following payment links in an account with many wallets.
import { logInToWallets, skipLesson } from '../tools/benchPage.mjs'

const size = 1000
const rounds = 15

/** Runs in the page: how long it takes until the scene shows whom to pay how much. */
async function follow({ address, amount }) {
  // The clock starts before the hash changes, so whatever the app does in answer to the link is
  // included.
  const start = performance.now()
  location.hash = `https://deep.zelk.example/pay/bitcoin/${address}?amount=${amount}`
  const isShown = () => [address, `${amount} BTC`].every((text) => document.getElementById('root').textContent.includes(text))
  // Looks once per frame and has no limit of its own: it ends only when the address and the amount
  // both show.
  while (!isShown()) await new Promise(requestAnimationFrame)
  await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
  return performance.now() - start
}

export async function bench({ browser, serveBuild }) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en-US' })
  const page = await context.newPage()
  await page.goto(await serveBuild('test'))
  // Logs in and yields the wallets' addresses, which the links below need as recipients.
  const addresses = await logInToWallets(page, size)
  await skipLesson(page)
  await page.waitForTimeout(15_000) // the wallets wake

  const times = []
  for (let i = 0; i < rounds; i++) {
    // Takes every fifth address, from 5 to 75. A new recipient each time means that the scene of
    // the round before can't pass for this one.
    times.push(await page.evaluate(follow, { address: addresses[5 * (i + 1)].address, amount: `0.00${i + 1}` }))
    await page.keyboard.press('Escape')
    await page.waitForTimeout(1000)
  }
  const [first] = times
  // Sorts a copy and takes index 7 of the 15, so seven times are at or below the median and seven
  // at or above it.
  const median = times.toSorted((a, b) => a - b)[Math.floor(rounds / 2)]
  console.log(`${size} wallets: a payment link shows its recipient and amount after ${Math.round(median)} ms, the first one after ${Math.round(first)} ms`)
  await context.close()
}
