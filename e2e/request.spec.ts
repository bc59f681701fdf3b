import { expect, test } from '@playwright/test'
import type { Page } from '@playwright/test'

import { filmCode, filmPicture } from './filmCode'
import { button, logIn, slide, user } from './signUp'
import { openControl } from './testControl'

/** Runs the core beside the app: Alice has money, Bob asks for it. */
const makePeople = (page: Page) =>
  page.evaluate(async ({ password, pin }) => {
    const { makeBlock, makeContext, payIn } = zelkTestControl
    const context = await makeContext()
    const addresses: { [name: string]: string } = {}
    for (const name of ['alice', 'bob']) {
      const account = await context.createAccount(name, password, pin)
      for (const pluginId of ['bitcoin', 'ethereum']) {
        const wallet = await account.createCurrencyWallet(`wallet:${pluginId}`, { name: `${name}'s ${pluginId}`, fiatCurrencyCode: 'iso:USD' })
        if (pluginId === 'ethereum') {
          await wallet.changeEnabledTokens(['USDC'])
          await wallet.fileStore.setText('EnabledTokens.json', '["USDC"]') // where the app looks
        }
        const { publicAddress } = await wallet.getReceiveAddress()
        addresses[`${name} ${pluginId}`] = publicAddress
      }
      await account.logout()
    }
    await payIn({ pluginId: 'bitcoin', address: addresses['alice bitcoin'], amount: '200000000' })
    await payIn({ pluginId: 'bitcoin', address: 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu', amount: '70000000' })
    await makeBlock()
    return addresses
  }, user)

const follow = (page: Page, link: string) => page.evaluate((link) => void (location.hash = link), link)
const openMenu = (page: Page) => button(page, 'Account').click()
const amount = (page: Page) => page.getByRole('button', { name: 'Amount:' })

test('a request reaches its payer as a code and as a link, in its own currency', async ({ context, page }) => {
  await context.grantPermissions(['camera', 'clipboard-read', 'clipboard-write'])
  await openControl(page)
  const addresses = await makePeople(page)
  await logIn(page, 'bob')
  const { height, width, x, y } = (await page.getByRole('button', { name: /USDC/ }).boundingBox())!
  await page.mouse.move(x + 40, y + height / 2)
  await page.mouse.down()
  await page.mouse.move(x + width - 20, y + height / 2, { steps: 8 })
  await page.mouse.up()
  await button(page, '0 USDC').click()
  await page.keyboard.type('12.5')
  await expect(page.getByText(addresses['bob ethereum'])).toBeVisible()
  await page.setViewportSize({ width: 844, height: 390 })
  await expect(button(page, 'QR')).toBeInViewport()
  await page.setViewportSize({ width: 390, height: 844 })
  await expect(button(page, 'QR').locator('[style*=visibility]')).toHaveCSS('opacity', '1') // the code fades in
  const code = await button(page, 'QR').screenshot()
  await button(page, 'QR').click()
  await page.getByRole('dialog', { name: 'QR' }).getByRole('button').click()
  await button(page, 'Share').click()
  await page.getByText('Copied').waitFor()
  const message = await page.evaluate(() => navigator.clipboard.readText())

  await logIn(page, 'alice')
  await filmPicture(page, code)
  await page.getByRole('button', { name: /^ETH/ }).click() // codes are for the selected wallet
  await openMenu(page)
  await button(page, 'Scan QR').click()
  await expect(amount(page)).toContainText('12.5 USDC')
  await button(page, 'Not at this time').click() // she has none
  await button(page, 'Back').click()
  await follow(page, message.split('\n').at(-1)!)
  await expect(amount(page)).toContainText('12.5 USDC')
  await expect(page.getByText(addresses['bob ethereum'])).toBeVisible()
})

test('invoices are paid from a link and from the send scene; the money of a scanned key comes into a wallet', async ({ baseURL, context, page }) => {
  await context.grantPermissions(['camera', 'clipboard-read', 'clipboard-write'])
  await openControl(page)
  const { 'bob bitcoin': bob } = await makePeople(page)
  await logIn(page, 'alice')

  await follow(page, `${baseURL!.replace('127.0.0.1', 'localhost')}/servers/invoices/BTC/${bob}/50000`)
  await page.getByRole('dialog', { name: 'Select Wallet' }).getByRole('button', { name: /BTC/ }).first().click()
  await expect(page.getByText('0.0005 BTC')).toBeVisible()
  await expect(amount(page)).toHaveCount(0) // nobody can change it
  await slide(page)
  await page.getByRole('tab', { name: 'Wallets' }).waitFor()

  await follow(page, `bitcoin:${bob}`)
  await page.getByRole('button', { name: bob }).click()
  await button(page, 'Enter').click()
  await page.getByRole('textbox', { name: 'Address' }).fill(`bitcoin:?r=${baseURL}/servers/requests/${bob}/70000`)
  await button(page, 'Submit').click()
  await expect(page.getByText('0.0007 BTC')).toBeVisible()
  await button(page, 'Back').click()

  await filmCode(page, 'KyZpNDKnfs94vbrwhJneDi77V6jF64PWPF8x5cdJb8ifgg2DUc9d')
  await openMenu(page)
  await button(page, 'Sweep Private Key').click()
  await page.getByRole('dialog', { name: 'Select Wallet' }).getByRole('button', { name: /BTC/ }).first().click()
  await button(page, 'Import').click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(async () => {
    await page.keyboard.press('Escape') // one may close an offer instead of the menu
    await expect(button(page, 'Sweep Private Key')).not.toBeInViewport({ timeout: 1000 })
  }).toPass()
  await expect(page.getByRole('button', { name: /alice's bitcoin/ })).toContainText(/2\.709/)
})
