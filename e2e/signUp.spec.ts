import { expect, test } from '@playwright/test'
import type { Locator, Page } from '@playwright/test'

import { button, user } from './signUp'

const username = 'maximilian.mustermann@example-mail.de'
const password = 'Xk7mQ2vR9pLw4nTz8bHs3cJf6gYd5aEu1iOo0WwM'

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

test.use({ viewport: { width: 320, height: 568 } })

test('a new user gets from the welcome to their wallets by keyboard alone, and can read all that they must write down', async ({ page }) => {
  await page.goto('/')
  await press(page, 'Create account')
  await press(page, 'Get Started')

  await expect(page.getByLabel('Username')).toBeFocused()
  await page.keyboard.type(username.slice(0, 2))
  await expect(page.getByText('Minimum 3 characters')).toBeVisible()
  await expect(button(page, 'Next')).toBeHidden()
  await page.keyboard.type(username.slice(2))
  await page.keyboard.press('Enter')
  await expect(page.getByLabel('Password', { exact: true })).toBeFocused()
  await page.goBack()
  await expect(page.getByLabel('Username')).toHaveValue(username)
  await page.keyboard.press('Enter')

  await expect(page.getByLabel('Password', { exact: true })).toBeFocused()
  await page.keyboard.type(password)
  await page.keyboard.press('Enter')
  await expect(page.getByLabel('Confirm Password')).toBeFocused()
  await page.keyboard.type(password)
  await press(page, 'Next')

  await expect(page.getByLabel('PIN')).toBeFocused()
  await page.keyboard.type(`x${user.pin.slice(0, 2)}`)
  // on the first digit, and what follows still comes last
  await page
    .getByLabel('PIN')
    .locator('..')
    .click({ position: { x: 3, y: 3 } })
  await page.keyboard.type(`${user.pin.slice(2)}5`)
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
  for (const text of [username, password, user.pin]) {
    const value = page.getByText(text, { exact: true })
    await expect(value).toBeVisible()
    expect(await value.evaluate((element) => element.scrollWidth <= element.clientWidth)).toBe(true)
    await expect(value).toBeInViewport({ ratio: 1 })
  }
  await press(page, 'Create')
  await expect(page.getByRole('tab', { name: 'Wallets' })).toBeVisible()
})

test('the second half of a double press takes the keyboard from no field', async ({ page }) => {
  await page.goto('/')
  await button(page, 'Create account').dblclick()
  await button(page, 'Get Started').dblclick()
  await page.keyboard.type('alice')
  await button(page, 'Next').dblclick()
  await page.getByLabel('Password', { exact: true }).waitFor() // the name is free
  await page.keyboard.type(user.password)
  await page.keyboard.press('Enter')
  await page.keyboard.type(user.password)
  await button(page, 'Next').dblclick()
  await page.keyboard.type(user.pin)
  await expect(page.getByLabel('PIN')).toHaveValue(user.pin)
})
