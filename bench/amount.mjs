// Typing the amount of a payment, ten keys a second, in an account with many wallets, and the way back to them.
import { logIn, openWallets, skipLesson } from '../tools/benchPage.mjs'

const size = 1000
const rounds = 15
const round = ['2', '3', 'Backspace', 'Backspace'] // from 1 to 123 dollars

/** Runs in the page: notes after which time each key's two amounts and its fee were drawn. */
function watchKeys() {
  const dialog = document.querySelector('[role=dialog]')
  const getLongest = globalThis.watchBlocks()
  const keys = []
  let typed = ''
  let before = ''
  const drawn = (note) => requestAnimationFrame(() => setTimeout(() => note(performance.now())))

  const observer = new MutationObserver(() => {
    const key = keys.at(-1)
    const text = dialog.innerText
    const coins = /[\d.]+ BTC/.exec(text)[0]
    if (!key.isShown) {
      if (!text.includes(`\n${Number(typed).toLocaleString('en-US')}\n`) || coins === before) return
      key.isShown = true
      before = coins
      drawn((time) => (key.amounts = time - key.start))
    }
    if (key.hasFee || dialog.querySelector('[aria-busy=true]') != null) return
    key.hasFee = true
    drawn((time) => (key.fee = time - key.start))
  })
  observer.observe(dialog, { subtree: true, childList: true, characterData: true, attributes: true })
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

async function type(page) {
  await page.evaluate(watchKeys)
  const start = Date.now()
  const all = ['1', ...Array(rounds).fill(round).flat()]
  for (const [i, key] of all.entries()) {
    await page.waitForTimeout(Math.max(0, start + i * 100 - Date.now()))
    await page.keyboard.press(key)
  }
  await page.waitForTimeout(3000)
  const { keys, longest } = await page.evaluate(() => globalThis.stopWatchingKeys())
  const missing = keys.filter(({ amounts }) => amounts == null).length
  if (missing > 0 || keys.length !== all.length || keys.at(-1).fee == null) throw new Error(`${missing} of ${keys.length} keys never showed`)
  await page.keyboard.press('Backspace')

  const median = (name) => {
    const times = keys.flatMap((key) => key[name] ?? []).sort((a, b) => a - b)
    return Math.round(times[Math.floor(times.length / 2)])
  }
  return `both amounts ${median('amounts')} ms after the key, its fee after ${median('fee')} ms, longest block ${Math.round(longest)} ms`
}

/** Runs in the page. */
const goBack = () =>
  globalThis.measure(
    () => history.back(),
    (text) => !text.includes('Amount:'),
  )

export async function bench(setup) {
  const { addresses, context, page } = await openWallets(setup, size)
  await logIn(page)
  await skipLesson(page)
  await page.waitForTimeout(15_000) // the wallets wake

  const { height, width, x, y } = await page.getByRole('button', { name: /Wallet 0/ }).boundingBox()
  await page.mouse.move(x + width - 40, y + height / 2)
  await page.mouse.down()
  await page.mouse.move(x + 20, y + height / 2, { steps: 8 })
  await page.mouse.up()
  const button = (name) => page.getByRole('button', { name, exact: true })
  await button('Cancel').click() // the scanner
  await button('Enter').click()
  await page.getByRole('textbox', { name: 'Address' }).fill(addresses[5].address)
  await button('Submit').click()
  await page.getByRole('button', { name: 'Amount:' }).click()
  await page.waitForTimeout(1000)

  console.log(`${size} wallets, ten keys a second: ${await type(page)}`)
  await page.evaluate(() => globalThis.zelkTestControl.delay(1000))
  console.log(`  when the network takes a second: ${await type(page)}`)

  await page.evaluate(() => globalThis.zelkTestControl.delay(0))
  await page.keyboard.press('Escape')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await page.waitForTimeout(2000)
  console.log(`  back at the wallets after ${await page.evaluate(goBack)}`)
  await context.close()
}
