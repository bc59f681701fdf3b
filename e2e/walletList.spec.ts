import { expect, test } from '@playwright/test'
import type { Page } from '@playwright/test'

import { makeFinger } from './makeFinger'
import { button, signUp, skipLesson, user } from './signUp'
import { openControl } from './testControl'

const row = (page: Page, name: string) => page.getByRole('button', { name })
const names = (page: Page) => page.getByText(/^My \w+( Cash)?$/)
const total = (page: Page) => page.getByRole('button', { name: 'Total Balance' })

async function logIn(page: Page): Promise<void> {
  await button(page, '1').waitFor()
  await page.keyboard.type(user.pin)
}

test.describe('a new account', () => {
  test.beforeEach(async ({ page }) => {
    await page.route('**/servers/ref*', (route) => route.fulfill({ json: { installerId: 'cafe' } }))
    await page.route('**/partner?installerId=cafe', (route) =>
      route.fulfill({ json: { messages: [{ message: 'Coffee for bitcoin', durationDays: 1 }], plugins: [] } }),
    )
    await page.goto('/')
    await button(page, 'Create account').click()
    await signUp(page, 'alice')
    await skipLesson(page)
  })

  test('finds wallets, and hides what they hold', async ({ page }) => {
    const field = page.getByLabel('Search Wallets')
    await expect(field).not.toBeInViewport() // it comes out when the list is pulled down, however short that is
    await field.fill('cash')
    await expect(names(page)).toHaveText(['My Bitcoin Cash'])
    await expect(total(page)).toHaveCount(0)
    await button(page, 'Done').dblclick({ delay: 60 }) // the second half hides no balance
    await expect(names(page)).toHaveCount(3)
    await expect(field).not.toBeInViewport()

    await expect(row(page, 'My Ether')).toContainText('Ξ 0.2')
    await total(page).click()
    await expect(button(page, 'Show Balance')).toBeVisible()
    await expect(row(page, 'My Ether')).not.toContainText('Ξ')
    await page.reload()
    await logIn(page)
    await skipLesson(page)
    await button(page, 'Show Balance').click()
    await expect(row(page, 'My Ether')).toContainText('Ξ 0.2')
  })

  test('keeps the order that its wallets were dragged into', async ({ page }) => {
    await button(page, 'Sort Wallets').click()
    await button(page, 'Manual sort').click()
    await expect(total(page)).toHaveCount(0)
    const { x, y } = (await row(page, 'My Ether').boundingBox())!
    const touch = await makeFinger(page)
    await expect(async () => {
      await touch('touchStart', { x: x + 200, y: y + 30 })
      await page.waitForTimeout(300) // a row is dragged after a long press
      for (let way = 16; way <= 160; way += 16) await touch('touchMove', { x: x + 200, y: y + 30 - way })
      await touch('touchEnd')
      expect((await row(page, 'My Ether').boundingBox())!.y).toBeLessThan(y - 100)
    }).toPass()
    await button(page, 'Done').click()
    const dragged = ['My Ether', 'My Bitcoin', 'My Bitcoin Cash']
    // in the document too, which screen readers and the Tab key follow
    await expect(names(page)).toHaveText(dragged)
    expect((await row(page, 'My Ether').boundingBox())!.y).toBeLessThan((await row(page, 'My Bitcoin Cash').boundingBox())!.y)

    await page.reload()
    await logIn(page)
    await expect(names(page)).toHaveText(dragged)
  })

  test('shows the news of a promotion until they are closed', async ({ page }) => {
    await expect(button(page, 'Coffee for bitcoin')).toBeVisible()
    await button(page, 'Cancel').click()
    await expect(button(page, 'Coffee for bitcoin')).toHaveCount(0)
  })
})

test('opens without the network, and shows a payment when it comes', async ({ page }) => {
  await openControl(page)
  const address = await page.evaluate(async ({ password, pin }) => {
    const context = await zelkTestControl.makeContext()
    const account = await context.createAccount('alice', password, pin)
    const wallet = await account.createCurrencyWallet('wallet:bitcoin', { name: 'Savings', fiatCurrencyCode: 'iso:USD' })
    const { publicAddress } = await wallet.getReceiveAddress()
    await account.logout()
    return publicAddress
  }, user)
  await page.reload()
  await button(page, 'Exit PIN').click()
  await page.evaluate(() => zelkTestControl.cut())
  await page.getByLabel('Password').fill(user.password)
  await button(page, 'Login').click()
  await skipLesson(page)
  await expect(row(page, 'Savings')).toBeVisible()

  await page.evaluate(async (address) => {
    const { payIn, restore } = zelkTestControl
    restore()
    await payIn({ pluginId: 'bitcoin', address, amount: '200000000' })
  }, address)
  await expect(row(page, 'Savings')).toContainText(/₿ 2/)
  await expect(total(page)).toContainText(/\$ \d\d,\d{3}\.\d\d USD/)
})
