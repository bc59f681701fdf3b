import { expect, test } from '@playwright/test'
import type { Page } from '@playwright/test'

import { makePeople } from './makePeople'
import { button, logIn, slide, user } from './signUp'
import { openControl } from './testControl'

/** Asks the core beside the app for Alice's address, and for what has come in there. */
const lookAtAlice = (page: Page) =>
  page.evaluate(async ({ password }) => {
    const context = await zelkTestControl.makeContext()
    const { currencyWallets } = await context.loginWithPassword('alice', password)
    const savings = Object.values(currencyWallets).find((wallet) => wallet.name === 'Savings')!
    await savings.changePaused(false)
    while (savings.syncRatio < 1) await new Promise((resolve) => setTimeout(resolve, 50))
    const payments = await savings.getTransactions({ currencyCode: 'BTC', startEntries: 3 })
    return { address: (await savings.getReceiveAddress()).publicAddress, amounts: payments.map(({ nativeAmount }) => Number(nativeAmount) / 1e8) }
  }, user)

/** As if the link had been pressed on another page. */
const follow = (page: Page, link: string) => page.evaluate((link) => void (location.hash = link), link)

const closeSuccess = (page: Page) => page.getByRole('alertdialog', { name: 'Transaction Success' }).getByRole('button', { name: 'OK' }).click()

test('two tabs prepare the same payment, and both arrive; so does one to a name whose sender leaves at once', async ({ context, page }) => {
  await openControl(page)
  await makePeople(page, ['alice', 'bob'])
  const { address } = await lookAtAlice(page)
  const tab = await context.newPage()
  await tab.goto('/')
  for (const each of [page, tab]) {
    await logIn(each, 'bob')
    await follow(each, `bitcoin:${address}?amount=0.25`)
    await expect(each.getByRole('slider', { name: 'Slide to Confirm' })).toBeEnabled()
  }
  for (const each of [page, tab]) {
    await slide(each)
    await closeSuccess(each)
  }

  await follow(page, 'alice@zelk')
  await page.getByRole('button', { name: 'Amount:' }).click()
  await button(page, '0 BTC').click()
  await page.keyboard.type('0.125')
  await page.keyboard.press('Enter')
  await expect(page.getByRole('button', { name: 'Send from FIO address' })).toContainText('bob@zelk')
  const hanging = await page.evaluateHandle(() => zelkTestControl.hang())
  await slide(page)
  await button(page, 'Back').click()
  await follow(page, `bitcoin:${address}?amount=0.5`)
  await page.getByRole('dialog', { name: 'Loading…' }).waitFor() // or another one would be begun by hand, and replaced
  await hanging.evaluate(({ answer }) => answer())
  await closeSuccess(page)
  await expect(page.getByRole('button', { name: 'Amount:' })).toContainText('0.5 BTC')
  expect(await lookAtAlice(page)).toMatchObject({ amounts: [0.125, 0.25, 0.25] })
})
