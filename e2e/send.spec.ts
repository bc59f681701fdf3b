import { expect, test } from '@playwright/test'
import type { Page } from '@playwright/test'

import { filmCode } from './filmCode'
import { button, skipLesson, slide, user } from './signUp'
import { openControl } from './testControl'

const usdc = '0xA0b86991c6218b36c1d19D4a2e9Eb0cE3606eB48'

/** Runs the core beside the app: Bob waits for money, and Alice has some. */
const makePeople = (page: Page) =>
  page.evaluate(
    async ({ password, pin, usdc }) => {
      const { makeBlock, makeContext, payIn } = zelkTestControl
      const context = await makeContext()
      async function makeAddresses(name: string) {
        const account = await context.createAccount(name, password, pin)
        const addresses: { [pluginId: string]: string } = {}
        for (const pluginId of ['bitcoin', 'ethereum', 'ripple']) {
          const wallet = await account.createCurrencyWallet(`wallet:${pluginId}`, { name: `${name}'s ${pluginId}`, fiatCurrencyCode: 'iso:USD' })
          if (pluginId === 'ethereum') {
            await wallet.changeEnabledTokens(['USDC'])
            await wallet.fileStore.setText('EnabledTokens.json', '["USDC"]') // where the app looks
          }
          addresses[pluginId] = (await wallet.getReceiveAddress()).publicAddress
        }
        await account.logout()
        return addresses
      }
      const bob = await makeAddresses('bob')
      const alice = await makeAddresses('alice')
      await payIn({ pluginId: 'bitcoin', address: alice.bitcoin, amount: '200000000' })
      await payIn({ pluginId: 'ethereum', address: alice.ethereum, amount: '1000000000000000000' })
      await payIn({ pluginId: 'ethereum', address: alice.ethereum, amount: '90000000', asset: usdc })
      await payIn({ pluginId: 'ripple', address: alice.ripple, amount: '500000000' })
      await makeBlock()
      return bob
    },
    { ...user, usdc },
  )

/** What has come into Bob's wallets, the newest first, and the tag that Alice's last payment in XRP went out with. */
const lookBeside = (page: Page) =>
  page.evaluate(async ({ password }) => {
    const context = await zelkTestControl.makeContext()
    async function openWallets(name: string) {
      const account = await context.loginWithPassword(name, password)
      const wallets = Object.values(account.currencyWallets)
      for (const wallet of wallets) {
        await wallet.changePaused(false)
        while (wallet.syncRatio < 1) await new Promise((resolve) => setTimeout(resolve, 50))
      }
      return wallets
    }
    const received: { [currencyCode: string]: string } = {}
    for (const wallet of await openWallets('bob')) {
      for (const currencyCode of Object.keys(wallet.balances)) {
        const [payment] = await wallet.getTransactions({ currencyCode })
        received[currencyCode] = payment?.nativeAmount
      }
    }
    const ripple = (await openWallets('alice')).find((wallet) => wallet.currencyInfo.pluginId === 'ripple')!
    const [{ spendTargets }] = await ripple.getTransactions({ currencyCode: 'XRP' })
    return { ...received, tag: spendTargets![0].uniqueIdentifier }
  }, user)

async function openSend(page: Page, wallet: RegExp): Promise<void> {
  // the offer of a password recovery may come in the middle of it
  await expect(async () => {
    const { height, width, x, y } = (await page.getByRole('button', { name: wallet }).boundingBox())!
    await page.mouse.move(x + width - 40, y + height / 2)
    await page.mouse.down()
    await page.mouse.move(x + 20, y + height / 2, { steps: 8 })
    await page.mouse.up()
    await expect(page.getByRole('button', { name: 'Amount:' }).or(button(page, 'Enter'))).toBeVisible({ timeout: 2000 })
  }).toPass()
}

async function pay(page: Page, amount: string, unit: string, isFeeHigh = false): Promise<void> {
  await page.getByRole('button', { name: 'Amount:' }).click()
  const dialog = page.getByRole('dialog')
  await dialog.getByRole('button', { name: `0 ${unit}`, exact: true }).click()
  await expect(dialog.getByRole('textbox')).toBeFocused()
  await page.keyboard.type(amount)
  await page.keyboard.press('Enter')
  await expect(dialog).toHaveCount(0)
  await expect(page.getByRole('button', { name: 'Amount:' })).toContainText(`${amount} ${unit}`)

  await slide(page)
  if (isFeeHigh) await page.getByRole('dialog', { name: 'High Fee Warning' }).getByRole('button', { name: 'Send' }).click()
  await page.getByRole('alertdialog', { name: 'Transaction Success' }).getByRole('button', { name: 'OK' }).click()
  await button(page, 'Done').click() // with the payment's details
  await page.getByRole('tab', { name: 'Wallets' }).waitFor()
}

test('pays bitcoin, a token and XRP with a tag to a typed, a pasted and a scanned address', async ({ context, page }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await openControl(page)
  const bob = await makePeople(page)
  await page.reload()
  await button(page, 'Exit PIN').click()
  await page.getByLabel('Password').fill(user.password)
  await button(page, 'Login').click()
  await skipLesson(page)

  await openSend(page, /alice's bitcoin/)
  await button(page, 'Cancel').click() // the scanner
  await button(page, 'Enter').click()
  await page.getByRole('textbox', { name: 'Address' }).fill(bob.bitcoin)
  await button(page, 'Submit').click()
  await pay(page, '0.01234567', 'BTC')

  await page.evaluate((address) => navigator.clipboard.writeText(address), bob.ethereum)
  await openSend(page, /USDC/)
  await button(page, 'Cancel').click()
  await button(page, 'Paste').click()
  await pay(page, '12.345678', 'USDC', true)

  await context.grantPermissions(['camera'])
  await filmCode(page, bob.ripple)
  await openSend(page, /alice's ripple/)
  await page.getByRole('button', { name: 'Destination Tag' }).click()
  await page.getByRole('textbox', { name: 'Destination Tag' }).fill('٤٧١١')
  await button(page, 'Confirm').click()
  await expect(page.getByRole('button', { name: 'Destination Tag' })).toContainText('4711')
  await pay(page, '25.5', 'XRP')

  expect(await lookBeside(page)).toMatchObject({ BTC: '1234567', USDC: '12345678', XRP: '25500000', tag: '4711' })
})
