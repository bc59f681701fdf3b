import { expect, test } from '@playwright/test'
import type { Page } from '@playwright/test'

import { button, findOffer, refuseOffers, signUp, skipLesson, slide } from './signUp'

async function choose(page: Page, opener: string, wallet: string): Promise<void> {
  await button(page, opener).click()
  await page.getByRole('dialog').getByText(wallet, { exact: true }).first().click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
}

test('bitcoin becomes ether at the price that the quote shows', async ({ page }) => {
  await page.goto('/')
  await button(page, 'Create account').click()
  await signUp(page, 'alice')
  await skipLesson(page)
  await page.getByRole('tab', { name: 'Exchange' }).click()
  await choose(page, 'Select Source Wallet', 'My Bitcoin')

  // each side keeps its amount
  const amount = page.getByLabel('Amount', { exact: true })
  const most = page.getByText(/^0\.0099\d+ BTC$/)
  await button(page, 'MAX').click()
  await expect(most).toBeVisible()
  await choose(page, 'Select Receiving Wallet', 'My Ether')
  await expect(most).toBeVisible()
  await button(page, 'My Ether: ETH').click()
  await amount.pressSequentially('50')
  await button(page, 'My Bitcoin: BTC').click()
  await expect(most).toBeVisible()
  await button(page, 'My Ether: ETH').click()
  await expect(amount).toHaveValue(/^(50|49\.99)$/)

  await button(page, 'My Bitcoin: BTC').click()
  await button(page, 'Next').click()
  await button(page, 'Accept').click() // the provider's terms

  const received = await page.getByText(/^[\d.]+ ETH$/).textContent()
  await slide(page)
  await page.removeLocatorHandler(findOffer(page)) // nothing lies over the end
  await expect(page.getByText('Congratulations!')).toBeVisible()
  await button(page, 'Done').click()
  await refuseOffers(page)
  await expect(button(page, 'Select Source Wallet')).toBeVisible()

  await page.getByRole('tab', { name: 'Wallets' }).click()
  await expect(page.getByLabel('Search Wallets')).not.toBeInViewport() // the list was taller while the tab bar was away
  await page.getByRole('button', { name: 'My Ether' }).click()
  // the history shows six places, without zeros at their end
  await expect(page.getByRole('button', { name: `Received Ethereum + Ξ ${parseFloat(received!.slice(0, 8))}` })).toBeVisible()
})
