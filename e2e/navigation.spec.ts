import { expect, test } from '@playwright/test'
import type { Page } from '@playwright/test'

import { button, signUp, skipLesson, user } from './signUp'

const menu = (page: Page) => button(page, 'Account')
const logout = (page: Page) => button(page, 'Logout')
const keypad = (page: Page) => button(page, '5')

test.beforeEach(async ({ page }) => {
  await page.goto('/')
  await button(page, 'Create account').click()
  await signUp(page, 'alice')
  await skipLesson(page)
})

test("the browser's back button closes what lies on top, then logs out, then leaves", async ({ context, page }) => {
  await menu(page).click()
  await expect(logout(page)).toBeInViewport()
  await page.goBack()
  await expect(logout(page)).not.toBeInViewport()

  await button(page, 'Help').click()
  await page.getByRole('dialog').waitFor()
  await page.goBack()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await page.evaluate(() => navigator.clipboard.writeText('0.5'))
  await page.getByRole('tab', { name: 'Exchange' }).click()
  await button(page, 'Select Source Wallet').click()
  await page.getByRole('dialog').getByText('My Bitcoin', { exact: true }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await page.getByLabel('Amount', { exact: true }).focus()
  await page.getByText('Amount', { exact: true }).last().click()
  await page.getByText('Paste').waitFor()
  await page.goBack()
  await expect(page.getByText('Paste')).toHaveCount(0)
  await expect(button(page, 'MAX')).toBeVisible()
  await page.goBack()

  const toast = page.getByText('Please tap BACK again to log out')
  await page.goBack()
  await expect(toast).toBeVisible()
  await expect(toast).toHaveCount(0, { timeout: 10_000 })
  await page.goBack()
  await expect(toast).toBeVisible()
  await expect(menu(page)).toBeVisible()
  await page.goBack()
  await expect(keypad(page)).toBeVisible()
  expect(new URL(page.url()).pathname + new URL(page.url()).search).toBe('/')

  await page.goBack()
  await expect(page).toHaveURL('about:blank')
})

test('the side menu takes a keyboard, and knows the other users of the device', async ({ page }) => {
  await menu(page).press('Enter')
  await page.keyboard.press('Tab')
  await expect(button(page, 'alice')).toBeFocused()
  await page.keyboard.press('Escape')
  await expect(menu(page)).toBeFocused()

  await menu(page).click()
  await logout(page).click()
  await button(page, 'Exit PIN').click()
  await button(page, 'Create an Account').click()
  await signUp(page, 'bob')
  await skipLesson(page)
  await menu(page).click()
  await button(page, 'bob').click()
  await button(page, 'alice').click()
  await expect(keypad(page)).toBeVisible()
  await expect(page.getByText('alice')).toBeVisible()

  for (const digit of user.pin) await button(page, digit).click()
  await menu(page).click()
  await button(page, 'alice').click()
  await button(page, 'Delete bob').click()
  await button(page, 'Delete').click()
  await expect(button(page, 'Delete bob')).toHaveCount(0)
  // the list is empty now, so the rows below it are free again
  await logout(page).dblclick({ delay: 60 }) // the second half types no digit
  await keypad(page).waitFor()
  await page.keyboard.type(user.pin)
  await expect(menu(page)).toBeVisible()
})

test('the second half of a double press does nothing to the scene that the first one shows', async ({ page }) => {
  const search = page.getByLabel('Choose a wallet type')
  await button(page, 'Add Wallet').first().dblclick()
  await search.fill('no segwit')
  await page.getByRole('button', { name: /no Segwit/ }).click()
  await page.getByText('Select Fiat').waitFor()
  await button(page, 'Back').dblclick()
  await search.fill('')
})

test('a reload starts at the login', async ({ page }) => {
  await page.reload()
  await expect(keypad(page)).toBeVisible()
  await expect(menu(page)).toHaveCount(0)
})
