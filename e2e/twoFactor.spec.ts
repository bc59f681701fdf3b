import { expect, test } from '@playwright/test'

import { button, logInElsewhere, signUp, user } from './signUp'

test('with two-factor protection on, a second device gets in once the owner approves it', async ({ context, page }) => {
  test.slow() // a sign-up and four logins: their keys take a while by design
  await page.goto('/')
  await button(page, 'Create account').click()
  await signUp(page, 'alice')
  await page.clock.setSystemTime(Date.now() + 8 * 24 * 3600_000)
  await page.reload()
  await button(page, 'alice').waitFor()
  await page.keyboard.type(user.pin)
  await button(page, 'Enable').click()
  await expect(page.getByText(/[A-Z2-7]{26}/)).toBeVisible()
  await button(page, 'OK').click()
  await page.getByRole('tab', { name: 'Wallets' }).waitFor()

  const other = await logInElsewhere(context, 'alice')
  await expect(other.getByText(/does not have the right 2-factor code/)).toBeVisible()

  await page.reload()
  await page.getByRole('button', { name: /Login request for new device for account alice/ }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await page.keyboard.type(user.pin)
  await button(page, 'It was me, grant access').click()
  await page.getByRole('tab', { name: 'Wallets' }).waitFor()
  await other.getByRole('tab', { name: 'Wallets' }).waitFor()
})
