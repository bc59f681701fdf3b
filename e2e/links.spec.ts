import { expect, test } from '@playwright/test'
import type { Page } from '@playwright/test'

import { button, signUp, skipLesson, user } from './signUp'

/** As if the link had been pressed on another page. */
const follow = (page: Page, link: string) => page.evaluate((link) => void (location.hash = link), link)

test('a payment link waits for the login; a voucher is paid out once; another device gets in by its link, once that is accepted', async ({ page }) => {
  await page.goto('/')
  await button(page, 'Create account').click()
  await signUp(page, 'alice')
  const address = await page.evaluate(async ({ password }) => {
    const context = await zelkTestControl.makeContext()
    const account = await context.loginWithPassword('alice', password)
    const wallets = Object.values(account.currencyWallets)
    const { publicAddress } = await wallets.find(({ currencyInfo }) => currencyInfo.pluginId === 'bitcoin')!.getReceiveAddress()
    await account.logout()
    return publicAddress
  }, user)

  await page.goto('about:blank')
  await page.goto(`/#https://deep.zelk.example/pay/bitcoin/${address}?amount=0.5`)
  await button(page, 'alice').waitFor()
  await page.keyboard.type(user.pin)
  const amount = page.getByRole('button', { name: 'Amount:' })
  await expect(amount).toContainText('0.5 BTC')
  await expect(page.getByText(address)).toBeVisible()
  expect(new URL(page.url()).hash).toBe('')
  // the next payment takes its place
  await follow(page, `bitcoin:${address}?amount=0.25`)
  await expect(amount).toContainText('0.25 BTC')
  await button(page, 'Back').click()
  await skipLesson(page) // it waits for the wallets

  const voucher = `https://vouchers.example/?c1=${Date.now()}`
  await follow(page, voucher)
  await expect(page.getByText("You've redeemed an Azteco bitcoin card")).toBeVisible()
  await follow(page, voucher)
  await expect(page.getByText('Invalid Azteco code.')).toBeVisible()

  const askToLogIn = async (displayName: string) => {
    const ask = async (displayName: string) => (await zelkTestControl.makeContext()).requestZelkLogin({ displayName })
    const login = await page.evaluateHandle(ask, displayName)
    await follow(page, `zelk://zelk/${await login.evaluate(({ id }) => id)}`)
    await expect(page.getByText(`WARNING: The "${displayName}" application`)).toBeVisible()
    return login
  }
  await askToLogIn('Mallory')
  await button(page, 'Cancel').click()
  const login = await askToLogIn('My tablet')
  await button(page, 'Accept').click()
  await page.getByRole('alertdialog', { name: 'Zelk Login Successful' }).getByRole('button', { name: 'OK' }).click()
  await page.waitForFunction(({ state }) => state === 'done', login)
  await page.getByRole('tab', { name: 'Wallets' }).waitFor()
})
