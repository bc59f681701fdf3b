import { expect, test } from '@playwright/test'

import { button, signUp, skipLesson, slide } from './signUp'

test('a merchant who answers late covers the app until the user gives up, and gets no money after the invoice has expired', async ({ baseURL, page }) => {
  await page.goto('/')
  await button(page, 'Create account').click()
  await signUp(page, 'alice')
  await skipLesson(page)
  const invoice = `${baseURL!.replace('127.0.0.1', 'localhost')}/servers/invoices/BTC/bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4/20000`
  const follow = () => page.evaluate((link) => void (location.hash = link), invoice)

  let answer = () => {}
  await page.route(invoice, async (route) => {
    await new Promise<void>((resolve) => (answer = resolve))
    await route.continue()
  })
  await follow()
  const cover = page.getByRole('dialog', { name: 'Loading…' })
  await cover.waitFor()
  await page.goBack()
  await expect(cover).toHaveCount(0)
  const isAnswered = page.waitForResponse(invoice)
  answer()
  await isAnswered
  await page.unroute(invoice)

  await follow()
  await page.getByRole('dialog', { name: 'Select Wallet' }).getByText('My Bitcoin').click()
  await expect(page.getByText('0.0002 BTC')).toBeVisible()
  await page.clock.setSystemTime(Date.now() + 3_600_000)
  await slide(page)
  await expect(page.getByText('This invoice has expired.')).toBeVisible()
  await expect(page.getByRole('slider', { name: 'Slide to Confirm' })).toBeEnabled()
})

test('a shop with nonsense in its address gets a refusal, and the server goes on', async ({ request }) => {
  expect((await request.get('/servers/requests/nobody/1')).status()).toBe(400)
})
