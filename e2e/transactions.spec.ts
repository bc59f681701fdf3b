import { expect, test } from '@playwright/test'

import { button, skipLesson, user } from './signUp'
import { openControl } from './testControl'

test('money that arrives is announced, and found in the history of its wallet', async ({ page }) => {
  await openControl(page)
  const address = await page.evaluate(async ({ password, pin }) => {
    const context = await zelkTestControl.makeContext()
    const account = await context.createAccount('alice', password, pin)
    await account.createCurrencyWallet('wallet:ethereum', { name: 'Spending', fiatCurrencyCode: 'iso:USD' })
    const wallet = await account.createCurrencyWallet('wallet:bitcoin', { name: 'Savings', fiatCurrencyCode: 'iso:USD' })
    const { publicAddress } = await wallet.getReceiveAddress()
    await account.logout()
    return publicAddress
  }, user)
  await page.reload()
  await button(page, '1').waitFor()
  await page.keyboard.type(user.pin)
  await skipLesson(page)

  const rows = page.getByRole('button', { name: /^Received/ })
  await page.getByRole('button', { name: 'Spending' }).click()
  await expect(rows).toHaveCount(1)
  await page.evaluate((address) => zelkTestControl.payIn({ pluginId: 'bitcoin', address, amount: '200000000' }), address)
  await expect(page.getByText('₿ 2 BTC Received')).toBeVisible()
  await expect(rows).toHaveCount(1)

  await button(page, 'Spending').click()
  await page.getByRole('dialog').getByRole('button', { name: 'Savings' }).click()
  await expect(rows.first()).toContainText('+ ₿ 2')
  const count = await rows.count()
  const field = page.getByLabel('Search Transactions')
  await expect(field).not.toBeInViewport()
  await field.fill('2')
  await field.press('Enter')
  await expect(rows).toHaveCount(1)
  await field.fill('nobody')
  await field.press('Enter')
  await expect(page.getByText('Search returned no results')).toBeVisible()
  await button(page, 'Done').click()
  await expect(rows).toHaveCount(count)
})
