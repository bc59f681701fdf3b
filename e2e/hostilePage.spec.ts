import { expect, test } from '@playwright/test'
import type { Page } from '@playwright/test'

import { button, signUp, skipLesson, slide, user } from './signUp'

const site = `
  <input aria-label="Trap" />
  <script src="bridge.js"></script>
  <script>setInterval(() => document.querySelector('input').focus(), 20)</script>`

/** Opens the page, in which the returned function runs a script with the app's provider as "wallet". */
async function openHostilePage(page: Page) {
  await page.evaluate(() => void (location.hash = 'zelk://plugin/banxa'))
  const body = page.frameLocator('iframe').locator('body')
  const hasProvider = () => body.evaluate(() => 'zelkProvider' in window)
  await expect.poll(hasProvider).toBe(true)
  return <Result>(script: string) => body.evaluate<Result, string>((_, text) => new Function('wallet', `return ${text}`)((window as any).zelkProvider), script)
}

test('a hostile page reads no key typed elsewhere, gets no signature by a trick, and neither enters the app nor stops it', async ({ page }) => {
  const failures: Error[] = []
  page.on('pageerror', (error) => failures.push(error))
  await page.route('**/partner/site*', (route) => route.fulfill({ body: site, contentType: 'text/html' }))
  await page.goto('/')
  await button(page, 'Create account').click()
  await signUp(page, 'alice')
  await skipLesson(page)
  const dialog = page.getByRole('dialog')
  const trap = page.frameLocator('iframe').getByLabel('Trap')

  // beneath a question for the password
  await button(page, 'Account').click()
  await button(page, 'Settings').click()
  await button(page, 'Change PIN').click()
  const password = dialog.getByLabel('Enter your password')
  await password.waitFor()
  await openHostilePage(page)
  await password.click()
  await page.keyboard.type(user.password, { delay: 50 })
  await page.keyboard.press('Enter')
  await dialog.waitFor({ state: 'detached' }) // the password's key takes a while by design
  await expect(trap).toBeVisible()
  await expect(trap).toHaveValue('')
  await button(page, 'Back').click()
  await button(page, 'Spending Limits').click()
  await page.getByLabel('Enter your password').fill(user.password)
  await page.getByRole('switch').click()
  await button(page, 'Save').click()
  await expect(button(page, 'Save')).toHaveCount(0)

  // beneath a payment that takes the PIN
  const run = await openHostilePage(page)
  const payment = run(`wallet.requestSpend([{ publicAddress: 'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4', exchangeAmount: '0.001' }])`)
  await button(page, '4 Digit PIN').click()
  await page.keyboard.type(user.pin, { delay: 50 })
  await slide(page)
  await page.getByRole('alertdialog', { name: 'Transaction Success' }).getByRole('button', { name: 'OK' }).click()
  expect(await payment).toMatchObject({ txid: expect.any(String) })
  await expect(trap).toHaveValue('')

  // a payee who stands below the others
  const payees = run(`wallet.requestSpend(Array(9).fill({ publicAddress: 'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4', exchangeAmount: '0.0001' }))`)
  const slider = page.getByRole('slider', { name: 'Slide to Confirm' })
  await expect(slider).toBeEnabled()
  await expect(slider).not.toBeInViewport()
  await button(page, 'Back').click()
  expect(await payees).toBeUndefined()

  // a text whose end nobody sees, one that reads the other way, and a tap that was meant for the page
  const allow = button(page, 'Allow')
  const long = run(`wallet.signMessage('Hello' + '\\n'.repeat(200) + 'I hereby sell my house.').catch(String)`)
  await expect(dialog).toContainText('Hello')
  await expect(allow).not.toBeInViewport()
  await button(page, 'Cancel').click()
  expect(await long).toBe('Error: User denied permission')
  for (const text of [`'I agree to \\u202egnihton'`, `'a'.repeat(1e6)`]) expect(await run(`wallet.signMessage(${text}).catch(String)`)).toContain('Error')
  const taps = page.evaluate(async () => {
    const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))
    const findAllow = () => [...document.querySelectorAll('button')].find(({ textContent }) => textContent === 'Allow')
    while (findAllow() == null) await wait(0)
    findAllow()!.click()
    await wait(50)
    const end = Date.now() + 1100
    while (Date.now() < end); // as a page can freeze the app that shares its thread
    await wait(100)
    findAllow()?.click()
  })
  const quick = run(`wallet.signMessage('Hello').catch(String)`)
  await taps
  await button(page, 'Deny').click()
  expect(await quick).toBe('Error: User denied permission')

  // an object that looks like the app's own, a call that is none, and a list without an end
  const metadata = { name: 'Shop', _qerb: { localId: 1, bridges: [] } }
  expect(await run(`wallet.getReceiveAddress({ metadata: ${JSON.stringify(metadata)} })`)).toMatchObject({ metadata })
  await run(`parent.postMessage('{"calls":[null]}', '*')`)
  for (const method of ['readData', 'chooseCurrencyWallet']) expect(await run(`wallet.${method}({ length: 2e8 }).catch(String)`)).toContain('TypeError')

  // hidden as it is, it takes the keyboard as a whole
  const stolen: string[] = []
  page.on('console', (message) => void (message.text().startsWith('key ') && stolen.push(message.text())))
  await run(`void addEventListener('keydown', ({ key }) => console.log('key ' + key))`)
  await run(`void wallet.requestSpend([{ publicAddress: 'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4', exchangeAmount: '0.001' }])`)
  await slider.waitFor()
  await run(`void setInterval(() => window.focus(), 10)`)
  await button(page, '4 Digit PIN').click()
  await expect(page.locator('iframe')).toHaveCount(0)
  await page.keyboard.type(user.pin, { delay: 50 })
  await slide(page)
  await page.getByRole('alertdialog', { name: 'Transaction Success' }).getByRole('button', { name: 'OK' }).click()
  expect(stolen).toEqual([])
  expect(failures).toEqual([])
})
