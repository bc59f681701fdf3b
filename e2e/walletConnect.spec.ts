import { expect, test } from '@playwright/test'

import { filmCode } from './filmCode'
import { button, signUp, skipLesson } from './signUp'

test.use({ permissions: ['camera'] })

test('a shop in another tab connects by its code and is paid once the user agrees', async ({ baseURL, context, page }) => {
  await page.goto('/')
  await button(page, 'Create account').click()
  await signUp(page, 'alice')
  await skipLesson(page)
  const shop = await context.newPage()
  await shop.goto(`${baseURL}/servers/dapp`)
  await expect(shop.locator('#code')).toHaveText(/^wc:/)
  const code = await shop.locator('#code').textContent()
  await page.bringToFront()

  await button(page, 'Account').click()
  await button(page, 'WalletConnect').click()
  await filmCode(page, code!)
  await button(page, 'New Connection').click()
  await page.getByRole('dialog').getByText('My Ether', { exact: true }).first().click()
  await button(page, 'Connect').click()
  await expect(page.getByText('Test shop')).toBeVisible()

  await shop.getByRole('button', { name: 'Pay 0.01 ETH' }).click()
  const call = page.getByRole('dialog', { name: 'Smart Contract Call' })
  await expect(call).toContainText('0.01 ETH')
  for (let step = 0; step < 4; step++) await call.getByRole('slider').press('ArrowLeft')
  await expect(shop.getByRole('log')).toContainText(/"result":"[\da-f]{64}"/)
})
