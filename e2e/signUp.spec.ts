import { expect, test } from '@playwright/test'
import type { Locator, Page } from '@playwright/test'

import { button, user } from './signUp'

/** Goes there by the tab key, as somebody without a mouse would. */
async function tabTo(page: Page, target: Locator): Promise<void> {
  await target.waitFor()
  const isThere = () => target.evaluate((element) => element === document.activeElement)
  for (let step = 0; step < 10 && !(await isThere()); step++) await page.keyboard.press('Tab')
  await expect(target).toBeFocused()
}

async function press(page: Page, name: string): Promise<void> {
  await expectNames(page)
  await tabTo(page, button(page, name))
  await page.keyboard.press('Enter')
}

/** Whatever can be used has a name that a screen reader can say. */
const expectNames = async (page: Page) => expect(await page.locator('body').ariaSnapshot()).not.toMatch(/- (button|checkbox|link|textbox)(?! ")/)

test('a new user gets from the welcome to their wallets by keyboard alone', async ({ page }) => {
  await page.goto('/')
  await press(page, 'Create account')
  await press(page, 'Get Started')

  await expect(page.getByLabel('Username')).toBeFocused()
  await page.keyboard.type('al')
  await expect(page.getByText('Minimum 3 characters')).toBeVisible()
  await expect(button(page, 'Next')).toBeHidden()
  await page.keyboard.type('ice')
  await page.keyboard.press('Enter')
  await expect(page.getByLabel('Password', { exact: true })).toBeFocused()
  await page.goBack()
  await expect(page.getByLabel('Username')).toHaveValue('alice')
  await page.keyboard.press('Enter')

  await expect(page.getByLabel('Password', { exact: true })).toBeFocused()
  await page.keyboard.type(user.password)
  await page.keyboard.press('Enter')
  await expect(page.getByLabel('Confirm Password')).toBeFocused()
  await page.keyboard.type(user.password)
  await press(page, 'Next')

  await expect(page.getByLabel('PIN')).toBeFocused()
  await page.keyboard.type(`x${user.pin}5`)
  await expect(page.getByLabel('PIN')).toHaveValue(user.pin)
  await press(page, 'Next')

  const terms = page.getByRole('checkbox')
  await expect(terms).toHaveCount(4)
  for (const term of await terms.all()) {
    await expect(button(page, 'Confirm')).toHaveCount(0)
    await tabTo(page, term)
    await page.keyboard.press('Space')
  }
  await press(page, 'Confirm')

  await expect(page.getByText('Great Job!')).toBeVisible()
  await press(page, 'View account information')
  for (const text of ['alice', user.password, user.pin]) await expect(page.getByText(text, { exact: true })).toBeVisible()
  await press(page, 'Create')
  await expect(page.getByRole('tab', { name: 'Wallets' })).toBeVisible()
})
