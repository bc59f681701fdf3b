import { expect, test } from '@playwright/test'
import type { Page } from '@playwright/test'

import { button, skipLesson, user } from './signUp'
import { openControl } from './testControl'

const contract = '0x1111111111111111111111111111111111111111'

/** Alice has two wallets on Polygon. The second one holds 5000 of a token that the app has never heard of. */
const makeWallets = (page: Page) =>
  page.evaluate(
    async ({ contract, password, pin }) => {
      const { makeContext, payIn } = zelkTestControl
      const account = await (await makeContext()).createAccount('alice', password, pin)
      const create = (name: string) => account.createCurrencyWallet('wallet:polygon', { name, fiatCurrencyCode: 'iso:USD' })
      await create('First')
      const { publicAddress } = await (await create('Second')).getReceiveAddress()
      await payIn({ pluginId: 'polygon', address: publicAddress, amount: '5000', asset: contract })
      await account.logout()
    },
    { ...user, contract },
  )

async function logIn(page: Page) {
  await page.reload()
  await button(page, '1').waitFor()
  await page.keyboard.type(user.pin)
}

async function openTokens(page: Page, wallet: string) {
  await button(page, 'Add Token').click()
  await page
    .getByRole('dialog')
    .getByRole('button', { name: new RegExp(`MATIC.*${wallet}`) })
    .click()
}

test("a token of the user's own is added, switched on in a second wallet, renamed and deleted", async ({ page }) => {
  await openControl(page)
  await makeWallets(page)
  await logIn(page)
  await skipLesson(page)
  const row = (name: string | RegExp) => page.getByRole('button', { name })

  await openTokens(page, 'First')
  await button(page, 'Add Custom').click()
  await page.getByLabel('Token Name').fill('Own Coin')
  await page.getByLabel('Token Code').fill('own')
  await page.getByLabel('Contract Address').fill(` ${contract} `)
  await page.getByLabel('Number of Decimal Places').fill('3')
  await button(page, 'Save').click()

  const toggle = page.getByRole('switch', { name: 'OWN' })
  await expect(toggle).toBeChecked()
  await button(page, 'First').click()
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /MATIC.*Second/ })
    .click()
  await expect(toggle).not.toBeChecked()
  await toggle.click()
  await button(page, 'Save').click()
  await page.getByRole('checkbox').click()
  await button(page, 'Confirm & Finish').click()
  await expect(row(/OWN.*First/)).toBeVisible()
  await expect(row(/OWN.*Second/)).toContainText('5')

  await openTokens(page, 'Second')
  await row('OWN Own Coin').click()
  await page.getByLabel('Token Code').fill('new')
  await page.getByLabel('Number of Decimal Places').fill('2')
  await button(page, 'Save').click()
  await row('NEW Own Coin').waitFor()
  await logIn(page)
  await expect(row(/NEW.*First/)).toBeVisible()
  await expect(row(/NEW.*Second/)).toContainText('50')
  await skipLesson(page)

  await openTokens(page, 'First')
  await row('NEW Own Coin').click()
  await button(page, 'Delete Token').click()
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click()
  await expect(page.getByRole('switch', { name: 'USDC' })).toBeVisible()
  await expect(row('NEW Own Coin')).toHaveCount(0)
  await button(page, 'Back').click()
  await expect(row(/MATIC.*Second/)).toBeVisible()
  await expect(row('NEW')).toHaveCount(0)
})
