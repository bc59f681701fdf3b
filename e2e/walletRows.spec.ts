import { expect, test } from '@playwright/test'

import { makeFinger } from './makeFinger'
import { button, signUp, skipLesson } from './signUp'

test('a swipe, a key or a held finger leads to the menu of a wallet', async ({ page }) => {
  await page.goto('/')
  await button(page, 'Create account').click()
  await signUp(page, 'alice')
  await skipLesson(page)

  const row = page.getByRole('button', { name: /My Ether/ })
  const { x, y } = (await row.boundingBox())!
  await page.mouse.move(x + 250, y + 20)
  await page.mouse.down()
  await page.mouse.move(x + 170, y + 20) // as quick as a swipe can be
  await page.mouse.up()
  await expect(button(page, 'Options')).toHaveCount(1)
  await page.getByRole('heading', { name: 'Wallets' }).click()
  await expect(button(page, 'Options')).toHaveCount(0)

  await page.mouse.move(x + 250, y + 20)
  await page.mouse.down()
  await page.mouse.move(x + 170, y + 20)
  await page.mouse.up()
  await button(page, 'Options').click()
  await button(page, 'Rename').click()
  await page.getByRole('textbox', { name: 'Rename Wallet' }).fill('Rainy days')
  await button(page, 'Submit').click()
  await expect(page.getByRole('button', { name: /Rainy days/ })).toBeVisible()
  await expect(button(page, 'Options')).toHaveCount(0)

  await page.getByRole('button', { name: /Rainy days/ }).press('Shift+F10')
  const menu = page.getByRole('dialog', { name: 'Rainy days' })
  await button(page, 'Archive Wallet').press('Enter')
  await expect(menu).toHaveCount(0)
  const question = page.getByRole('dialog', { name: 'Archive Wallet' })
  await expect(question).toBeFocused() // also once the menu is gone
  await page.keyboard.press('Escape')
  await expect(question).toHaveCount(0)

  const touch = await makeFinger(page)
  await touch('touchStart', { x: x + 250, y: y + 20 })
  await touch('touchMove', { x: x + 150, y: y + 20 })
  await expect(button(page, 'Options')).toHaveCount(1)
  await touch('touchCancel')
  await expect(button(page, 'Options')).toHaveCount(0)

  await touch('touchStart', { x: x + 200, y: y + 20 })
  await expect(button(page, 'Archive Wallet')).toBeInViewport({ ratio: 1 })
  // the menu has come up under the finger, whose end presses nothing there
  await touch('touchEnd')
  await page.waitForTimeout(500)
  await expect(menu).toBeVisible()
})

test('a picker finds wallets, and creates what is missing', async ({ page }) => {
  await page.goto('/components')
  await button(page, 'Wallet picker').click()
  const search = page.getByLabel('Search Wallets')
  await search.fill('litecoin')
  await page.getByRole('button', { name: /LTC.*Create Wallet/ }).click()
  await expect(page.getByText('Picked LTC')).toBeVisible()

  await button(page, 'Wallet picker').click()
  await search.fill('litecoin')
  await page.getByRole('button', { name: /^LTC 0 My Litecoin/ }).click()
  await expect(page.getByText('Picked LTC, Picked LTC')).toBeVisible()

  await button(page, 'Wallet picker').click()
  await search.fill('dogecoin')
  await page.getByRole('button', { name: /DOGE.*Create Wallet/ }).click()
  await button(page, 'Wallet picker').click()
  const recent = page.getByText('Most Recent Wallets')
  await expect(recent).toBeVisible()
  await search.click()
  await expect(recent).toHaveCount(0)
  const { x, y } = (await page.getByRole('button', { name: /^ETH.*My Ether/ }).boundingBox())!
  await page.mouse.click(x + 20, y + 20) // one press, which may not move the rows beneath it
  await expect(page.getByText(/Picked ETH$/)).toBeVisible()
})
