import { expect, test } from '@playwright/test'
import type { Page } from '@playwright/test'

import { button, logInElsewhere, signUp, skipLesson, user } from './signUp'

const row = (page: Page, name: string) => page.getByRole('button', { name })
const bitcoin = (page: Page) => page.getByRole('button', { name: /^BTC/ })

async function openSettings(page: Page): Promise<void> {
  await button(page, 'Account').click()
  await button(page, 'Settings').click()
}

/** Runs in the page: somebody pays the bitcoin wallet. */
async function payIn(pin: string): Promise<void> {
  const { makeContext, payIn } = zelkTestControl
  const account = await (await makeContext()).loginWithPIN('alice', pin, { pauseWallets: true })
  const wallet = Object.values(account.currencyWallets).find(({ currencyInfo }) => currencyInfo.pluginId === 'bitcoin')!
  const { publicAddress: address } = await wallet.getReceiveAddress()
  await payIn({ pluginId: 'bitcoin', address, amount: '100000000' })
  await account.logout()
}

test('settings outlast a restart and reach another device; over an unknown server no payment is seen', async ({ context, page }) => {
  test.slow() // a sign-up and three logins: their keys take a while by design
  await page.goto('/')
  await button(page, 'Create account').click()
  await signUp(page, 'alice')
  await skipLesson(page)
  await expect(bitcoin(page)).toContainText('₿ 0.01')

  await openSettings(page)
  await row(page, 'Default Currency').click()
  await page.getByLabel('Select a currency').fill('eur')
  await button(page, 'EUR - €').click()
  await expect(row(page, 'Default Currency')).toContainText('EUR')
  await row(page, 'Auto Log Off After').click()
  const [value, unit] = await page.getByRole('dialog').getByRole('combobox').all()
  await value.selectOption('5')
  await unit.selectOption('Minute(s)')
  await button(page, 'Save').click()
  await expect(row(page, 'Auto Log Off After')).toContainText('5 Minute(s)')

  await button(page, 'Bitcoin').click()
  await page.getByRole('radio', { name: 'mBTC' }).click()
  const customNodes = page.getByRole('switch', { name: 'Enable Custom Nodes' })
  await customNodes.click()
  await page.getByRole('button', { name: /^Delete .*blockstream/ }).dblclick({ delay: 60 }) // the second half deletes no other one
  await page.getByRole('button', { name: /^Delete .*emzy/ }).click()
  await button(page, 'Add Custom Node').click()
  await page.getByLabel('Node URL').fill('ssl://node.example:50002')
  await button(page, 'Submit').click()
  await expect(button(page, 'ssl://node.example:50002')).toBeVisible()
  await page.evaluate(payIn, user.pin)

  await page.reload()
  await button(page, '1').waitFor()
  const sent = page.waitForRequest('**/servers/v1/log/')
  const logo = page.locator('img[src*=logo_large]').last()
  for (let tap = 0; tap < 5; tap++) await logo.click({ force: true })
  await page.getByLabel('Type Notes Here').fill('My payment is missing')
  await button(page, 'Submit').click()
  expect((await sent).postDataJSON()).toMatchObject({ userMessage: 'My payment is missing', accounts: [{ username: 'alice' }] })
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await page.keyboard.type(user.pin)
  await skipLesson(page)
  await expect(bitcoin(page)).toContainText('m₿ 10')
  await openSettings(page)
  await expect(row(page, 'Auto Log Off After')).toContainText('5 Minute(s)')
  await button(page, 'Bitcoin').click()
  await customNodes.click()
  await button(page, 'Back').click()
  await button(page, 'Back').click()
  await expect(bitcoin(page)).toContainText('m₿ 1,010')

  const other = await logInElsewhere(context, 'alice')
  await expect(other.getByRole('button', { name: 'Total Balance' })).toContainText('€')
})
