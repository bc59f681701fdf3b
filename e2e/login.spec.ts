import { expect, test } from '@playwright/test'
import type { Page } from '@playwright/test'

import { button, signUp, user } from './signUp'

const expectWallets = (page: Page) => expect(page.getByRole('tab', { name: 'Wallets' })).toBeVisible()

async function enterPin(page: Page, pin: string): Promise<void> {
  for (const digit of pin) await button(page, digit).click()
}

test('after a restart, a saved user logs in by PIN, by password, or as somebody else', async ({ page }) => {
  test.slow() // two sign-ups and four logins: their keys take a while by design
  await page.goto('/')
  await button(page, 'Create account').click()
  await signUp(page, 'alice')
  await page.reload()
  await button(page, 'Exit PIN').click()
  await page.getByLabel('Username', { exact: true }).first().fill('somebody else')
  await page.goBack()
  await button(page, 'alice').waitFor()
  await button(page, 'Exit PIN').click()
  await button(page, 'Create an Account').click()
  await signUp(page, 'bob')

  await page.reload()
  // the last one is offered first
  await button(page, 'bob').waitFor()
  await page.keyboard.type(user.pin)
  await expectWallets(page)

  await page.reload()
  await button(page, 'Exit PIN').click()
  const password = page.getByLabel('Password', { exact: true })
  await password.click()
  await page.keyboard.type('Wrong horse 1')
  await page.keyboard.press('Enter')
  await expect(page.getByText('Invalid password')).toBeVisible()
  await password.fill(user.password)
  await button(page, 'Login').click()
  await expectWallets(page)

  await page.reload()
  await button(page, 'bob').dblclick() // the second half chooses nobody
  await button(page, 'alice').press('Enter')
  await enterPin(page, user.pin)
  await expectWallets(page)
  await page.reload()
  await expect(button(page, 'alice')).toBeVisible()
})

test('wrong PINs lock the keypad, a restart does not free it, and time does', async ({ page }) => {
  await page.goto('/')
  await button(page, 'Create account').click()
  await signUp(page, 'alice')
  await page.reload()
  for (const pin of ['0000', '1111', '2222']) {
    await enterPin(page, pin)
    await expect(page.getByText('Invalid PIN')).toBeVisible()
  }
  const locked = Date.now()
  await page.clock.setFixedTime(locked) // a slow test doesn't sit out the lock
  await expect(page.getByText(/Account locked for\s+\d+ more seconds/)).toBeVisible()
  await expect(button(page, '1')).toBeDisabled()

  await page.reload()
  await enterPin(page, user.pin)
  await expect(page.getByText(/Account locked for/)).toBeVisible()

  await page.clock.setSystemTime(locked + 31_000)
  await expect(page.getByText(/Account locked for/)).toHaveCount(0)
  await enterPin(page, user.pin)
  await expectWallets(page)
})
