import { expect, test } from '@playwright/test'
import type { Page } from '@playwright/test'

import { makePeople } from './makePeople'
import { button, logIn, slide } from './signUp'
import { openControl } from './testControl'

async function enterAmount(page: Page, amount: string): Promise<void> {
  await button(page, '0 BTC').click()
  await page.keyboard.type(amount)
}

async function confirm(page: Page): Promise<void> {
  await slide(page)
  const warning = page.getByRole('dialog', { name: 'High Fee Warning' })
  const success = page.getByRole('alertdialog', { name: 'Transaction Success' })
  await expect(warning.or(success)).toBeVisible()
  if (await warning.isVisible()) await warning.getByRole('button', { name: 'Send' }).click()
  await success.getByRole('button', { name: 'OK' }).click()
}

test('a name is paid with a memo, and asks for money, which its owner gets', async ({ page }) => {
  await openControl(page)
  await makePeople(page, ['alice', 'bob'])

  await logIn(page, 'bob')
  await page.getByRole('button', { name: /Savings/ }).click()
  await button(page, 'Send').click()
  await button(page, 'Enter').click()
  await page.getByRole('textbox', { name: 'Address' }).fill('Alice@zelk')
  await button(page, 'Submit').click()
  await page.getByRole('button', { name: 'FIO Memo' }).click()
  await page.getByRole('textbox', { name: 'Your message.' }).fill('Lunch')
  await button(page, 'Save').click()
  await page.getByRole('button', { name: 'Amount:' }).click()
  await enterAmount(page, '0.01')
  await page.keyboard.press('Enter')
  await expect(page.getByRole('button', { name: 'Send from FIO address' })).toContainText('bob@zelk')
  await confirm(page)
  await expect(page.getByText('FIO Memo: Lunch')).toBeVisible()
  await button(page, 'Done').click()

  await button(page, 'Request').click()
  await enterAmount(page, '0.25')
  await button(page, 'FIO Request').click()
  await page.getByRole('dialog').getByRole('button', { name: 'alice@zelk' }).click() // known from the payment
  await slide(page)
  await expect(page.getByText('Your request has been successfully sent')).toBeVisible()

  await logIn(page, 'alice')
  await button(page, 'Account').click()
  await button(page, 'FIO Requests').click()
  await page.getByRole('button', { name: /bob@zelk.*0\.25/ }).click()
  await expect(page.getByText('0.25 BTC')).toBeVisible()
  await confirm(page)
  await button(page, 'Done').click()
  await expect(page.getByText('No requests')).toHaveCount(2)

  await logIn(page, 'bob', false)
  await button(page, 'Account').click()
  await button(page, 'FIO Requests').click()
  await expect(page.getByRole('button', { name: /alice@zelk.*Received/ })).toBeVisible()
})
