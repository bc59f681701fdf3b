// Asking for money and following payment links, in an account with many wallets.
import { logIn, openWallets, skipLesson } from '../tools/benchPage.mjs'

const size = 1000
const rounds = 15

/** Runs in the page: how long it takes until the scene shows whom to pay how much. */
async function follow({ address, amount }) {
  const start = performance.now()
  // Changing the hash hands the link to the running app without loading the page again, so the
  // time holds no start of the app.
  location.hash = `https://deep.zelk.example/pay/bitcoin/${address}?amount=${amount}`
  const isShown = () => [address, `${amount} BTC`].every((text) => document.getElementById('root').textContent.includes(text))
  while (!isShown()) await new Promise(requestAnimationFrame)
  // The timer set within a frame's callback fires after that frame, so the time includes drawing
  // the text and not just its arrival in the document.
  await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
  return performance.now() - start
}

/** Runs in the page: how long the next key takes to change the QR code. */
function watchCode() {
  const code = document.querySelector('[aria-label=QR]')
  // Kept in a global instead of returned, as page.evaluate would wait for a returned promise and
  // the key could never be pressed. The bench fetches it after the press.
  globalThis.codeTime = new Promise((resolve) => {
    let start
    // Takes the time of the key event itself, on the same clock as performance.now(), so a wait
    // before its handlers run counts too. Capturing lets it run ahead of the field's own handlers.
    addEventListener('keydown', ({ timeStamp }) => (start = timeStamp), { capture: true, once: true })
    const observer = new MutationObserver(() => {
      // Changes of the code before the key don't end the measurement.
      if (start == null) return
      observer.disconnect()
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - start)))
    })
    // Only the d attribute counts, the outline of an SVG path, so other changes around the code
    // are ignored.
    observer.observe(code, { subtree: true, attributeFilter: ['d'] })
  })
}

const getMedian = (times) => Math.round(times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)])

export async function bench(setup) {
  const { addresses, context, page } = await openWallets(setup, size)
  await logIn(page)
  await skipLesson(page)
  await page.waitForTimeout(15_000) // the wallets wake

  const links = []
  for (let i = 0; i < rounds; i++) {
    // Uses addresses 5, 10 and so on up to 75, with amounts from 0.0111 to 0.0251. Both differ in
    // each round, so the texts of the round before can't end the wait early. The closing 1 keeps
    // an amount like 0.0201 from ending in a zero.
    links.push(await page.evaluate(follow, { address: addresses[5 * (i + 1)].address, amount: `0.0${i + 11}1` }))
    await page.goBack()
    await page.waitForTimeout(1000)
  }

  const { height, width, x, y } = await page.getByRole('button', { name: /Wallet 0/ }).boundingBox()
  // Drags the row to the right, which leads to the scene with the QR code.
  await page.mouse.move(x + 20, y + height / 2)
  await page.mouse.down()
  await page.mouse.move(x + width - 20, y + height / 2, { steps: 8 })
  await page.mouse.up()
  await page.getByRole('button', { name: 'QR' }).waitFor()
  await page.getByRole('button', { name: '0 BTC', exact: true }).click()
  await page.waitForTimeout(1000)
  const codes = []
  for (let i = 0; i < rounds; i++) {
    await page.evaluate(watchCode)
    // Even rounds add a 7 and odd ones delete it, so the code changes with each key and the amount
    // never grows longer.
    await page.keyboard.press(i % 2 === 0 ? '7' : 'Backspace')
    codes.push(await page.evaluate(() => globalThis.codeTime))
    await page.waitForTimeout(200)
  }

  console.log(`${size} wallets: a payment link shows its recipient and amount after ${getMedian(links)} ms, the first one after ${Math.round(links[0])} ms`)
  console.log(`  a request's new code shows ${getMedian(codes)} ms after a digit`)
  await context.close()
}
