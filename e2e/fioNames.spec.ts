import { expect, test } from '@playwright/test'

import { button, signUp, skipLesson, slide } from './signUp'

test('a newcomer gets a free FIO address and connects wallets to it', async ({ page }) => {
  await page.goto('/')
  await button(page, 'Create account').click()
  await signUp(page, 'newcomer')
  await skipLesson(page)
  await button(page, 'Account').click()
  await button(page, 'FIO Names').click()
  await button(page, 'Register New FIO Address').click()
  await page.getByRole('button', { name: 'Choose a FIO Address' }).click()
  await page.getByRole('textbox', { name: 'FIO Address' }).fill('Newcomer')
  await button(page, 'Submit').click()
  await button(page, 'Next').click()
  await expect(page.getByText('Free')).toBeVisible()
  await slide(page)
  await button(page, 'OK').click()

  await button(page, 'Account').click()
  await button(page, 'FIO Names').click()
  await page.getByRole('button', { name: 'newcomer@zelk' }).click()
  const wallets = page.getByRole('switch')
  for (const name of ['BTC', 'ETH']) await wallets.filter({ hasText: name }).first().click()
  await button(page, 'Next').click()
  await page.getByRole('radio').click()
  await slide(page)
  await page.getByText('Wallets connected.').waitFor()
  await expect(page.getByText('Remaining bundled transactions: 99').last()).toBeVisible()
  await expect(page.getByRole('switch', { checked: true })).toHaveCount(2)
})
