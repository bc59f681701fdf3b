// Typing the amount of a payment, ten keys a second, in an account with many wallets, and the way back to them.
import { logIn, openWallets, skipLesson, typeAmount } from '../tools/benchPage.mjs'

const size = 1000

/**
 * Runs twice on the same open dialog, first without and then with the network's delay, so it must
 * leave the dialog open. The dialog is handed over as the place where typeAmount looks.
 */
async function type(page) {
  const { amounts, fee, longest } = await typeAmount(page, page.getByRole('dialog'))
  return `both amounts ${amounts} ms after the key, its fee after ${fee} ms, longest block ${longest} ms`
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
  // The drag runs leftwards across the row, from 40 px inside its right edge to 20 px inside its
  // left one. The button goes down only after the first move, and the eight steps give the row a
  // series of moves to follow instead of one jump.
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
  // Stays in force for the whole page until it is set to 0 again below, or it would slow the way
  // back too.
  await page.evaluate(() => globalThis.zelkTestControl.delay(1000))
  console.log(`  when the network takes a second: ${await type(page)}`)

  await page.evaluate(() => globalThis.zelkTestControl.delay(0))
  await page.keyboard.press('Escape')
  // The dialog has to be gone before goBack runs, as history.back() is meant to leave the scene
  // beneath it.
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await page.waitForTimeout(2000)
  console.log(`  back at the wallets after ${await page.evaluate(goBack)}`)
  await context.close()
}
