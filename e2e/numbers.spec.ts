import { expect, test } from '@playwright/test'

import { button, skipLesson, slide, user } from './signUp'
import { openControl } from './testControl'
import { guiStringsDe } from '../src/locales/strings/de'
import { guiStringsEn } from '../src/locales/strings/en'

for (const { locale, strings, point, digits } of [
  { locale: 'de-DE', strings: { ...guiStringsEn, ...guiStringsDe }, point: ',', digits: '0123456789' },
  { locale: 'fa-IR', strings: guiStringsEn, point: '٫', digits: '۰۱۲۳۴۵۶۷۸۹' },
]) {
  const write = (amount: string) => amount.replaceAll('.', point)
  const toKeys = (amount: string) => write(amount).replace(/\d/g, (digit) => digits[Number(digit)])

  test.describe(locale, () => {
    test.use({ locale })

    test('the amount that is typed is asked for, sent and shown', async ({ context, page }) => {
      await context.grantPermissions(['clipboard-read', 'clipboard-write'])
      await openControl(page)
      const payee = await page.evaluate(async ({ password, pin }) => {
        const context = await zelkTestControl.makeContext()
        const addresses: string[] = []
        for (const name of ['bob', 'alice']) {
          const account = await context.createAccount(name, password, pin)
          const wallet = await account.createCurrencyWallet('wallet:bitcoin', { name: 'Savings', fiatCurrencyCode: 'iso:USD' })
          addresses.push((await wallet.getReceiveAddress()).publicAddress)
          await account.logout()
        }
        await zelkTestControl.payIn({ pluginId: 'bitcoin', address: addresses[1], amount: '250000000' })
        await zelkTestControl.makeBlock()
        return addresses[0]
      }, user)
      await page.reload()
      await button(page, '1').waitFor()
      for (const key of toKeys(user.pin)) await page.dispatchEvent('body', 'keydown', { key })
      await skipLesson(page, strings)

      const wallet = page.getByRole('button', { name: 'Savings' })
      await expect(wallet).toContainText(write('₿ 2.51'))
      await wallet.click()
      await expect(page.getByText(write('+ ₿ 2.5'))).toBeVisible()
      await button(page, strings.fragment_request_subtitle).click()
      await button(page, '0 BTC').click()
      await page.keyboard.type(toKeys('1.25'))
      await expect(page.getByText(write('1.25'), { exact: true })).toBeVisible()
      await button(page, strings.string_share).click()
      await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toContain('amount=1.25')

      await page.evaluate((address) => void (location.hash = `bitcoin:${address}`), payee)
      const amount = page.getByRole('button', { name: strings.fio_request_amount })
      await amount.click()
      await page.getByRole('dialog').getByRole('button', { name: '0 BTC', exact: true }).click()
      await page.evaluate((text) => navigator.clipboard.writeText(text), write('1.2 BTC'))
      await button(page, `${strings.string_amount} BTC`).click()
      await page.getByText(strings.string_paste, { exact: true }).click()
      await expect(page.getByText(write('1.2'), { exact: true })).toBeVisible()
      await page.keyboard.type(toKeys('57'))
      await page.keyboard.press('Home')
      await page.keyboard.press('Backspace')
      await page.keyboard.press('Enter')
      await expect(amount).toContainText(write('1.25 BTC'))
      await slide(page, strings)
      await page.getByRole('alertdialog', { name: strings.transaction_success }).getByRole('button').click()
      await expect(page.getByText(write('₿ 1.25 (+ 0.'))).toBeVisible()
      await expect(page.getByText(new RegExp(`^${write('0.0')}\\d%`))).toBeVisible()
    })
  })
}
