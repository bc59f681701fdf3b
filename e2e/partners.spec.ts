import { expect, test } from '@playwright/test'

import { button, signUp, skipLesson, slide } from './signUp'

test("a new user finds offers for their region, and a partner's page uses the wallet as far as they let it", async ({ page }) => {
  await page.goto('/')
  await button(page, 'Create account').click()
  await signUp(page, 'alice')
  await skipLesson(page)
  await page.getByRole('tab', { name: 'Buy' }).click()
  await button(page, 'OK').click() // whose offers these are
  await page.getByLabel('Search region').fill('germ')
  await page.getByRole('button', { name: 'Germany' }).click()
  await page.getByRole('button', { name: 'Sofort' }).click()

  const partner = page.frameLocator('iframe')
  const answer = partner.getByRole('status')
  const ask = async (name: string) => {
    // one that still slides or fades away takes the click
    await expect(page.getByRole('dialog').or(page.getByRole('alertdialog'))).toHaveCount(0)
    await page.locator('iframe').click({ trial: true }) // so does a scene that has just come, against double presses
    await partner.getByRole('button', { name, exact: true }).click()
  }
  await expect(answer).toHaveText('Connected country=DE&payment_id=6045')

  await ask('Choose a wallet')
  await page.getByRole('dialog').getByText('My Ether', { exact: true }).click()
  await expect(answer).toHaveText('"ETH"')
  await ask('Receive address')
  await expect(answer).toContainText('"publicAddress": "0x')
  await ask('Bitcoin wallets')
  await page.getByRole('dialog').getByText('My Bitcoin', { exact: true }).click()
  await expect(answer).toHaveText('"BTC"')
  await ask('Sell coins')
  await slide(page)
  await page.getByRole('alertdialog', { name: 'Transaction Success' }).getByRole('button', { name: 'OK' }).click()
  await expect(answer).toContainText('"txid"')
  await ask('History')
  await button(page, 'No').click()
  await expect(answer).toHaveText('Error: User denied permission')
  await ask('Make an order')
  await expect(answer).toContainText('"state": "open"')
  await ask('Save a note')
  await expect(answer).toContainText('success')

  // back on the partner's site first, then to the offers
  await partner.getByRole('link', { name: 'Next page' }).click()
  await expect(answer).toContainText('Connected')
  await ask('Read the note')
  await expect(answer).toContainText('"note": "20')
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(partner.getByRole('link', { name: 'Next page' })).toBeVisible()
  await expect(answer).toContainText('Connected')
  await ask('Restart')
  await expect(answer).toContainText('Connected')
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(page.locator('iframe')).toHaveCount(0)

  // one press of the browser's button leads from the offers to the wallets, whatever the frame did
  await page.goBack()
  await expect(page.getByRole('tab', { name: 'Wallets' })).toHaveAttribute('aria-selected', 'true')
})
