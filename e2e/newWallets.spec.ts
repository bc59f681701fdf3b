import { expect, test } from '@playwright/test'
import type { Page } from '@playwright/test'

import { button, skipLesson, slide, user } from './signUp'
import { openControl } from './testControl'

const seed = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const key = '4c0883a69102937d6231471b5dbb6204fe5129617082792ae468d01a3f362318'

const contract = '0x1111111111111111111111111111111111111111'

const row = (page: Page, name: RegExp) => page.getByRole('button', { name })

/** An account with two bitcoins and an empty wallet. */
const makeAccount = (page: Page) =>
  page.evaluate(async ({ password, pin }) => {
    const { makeContext, payIn } = zelkTestControl
    const account = await (await makeContext()).createAccount('alice', password, pin)
    const wallet = await account.createCurrencyWallet('wallet:bitcoin', { name: 'Savings', fiatCurrencyCode: 'iso:USD' })
    const { publicAddress } = await wallet.getReceiveAddress()
    await payIn({ pluginId: 'bitcoin', address: publicAddress, amount: '200000000' })
    await account.createCurrencyWallet('wallet:binancesmartchain', { name: 'Tokens', fiatCurrencyCode: 'iso:USD' })
    await account.logout()
  }, user)

/** All that the browser keeps of the page, as text. */
const readTraces = (page: Page) =>
  page.evaluate(async () => {
    const wait = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve, reject) => Object.assign(request, { onsuccess: () => resolve(request.result), onerror: reject }))
    const traces = [location.href, JSON.stringify([history.state, { ...localStorage }, { ...sessionStorage }])]
    for (const { name } of await indexedDB.databases()) {
      const database = await wait(indexedDB.open(name!))
      for (const store of database.objectStoreNames) {
        const values = await wait(database.transaction(store).objectStore(store).getAll())
        traces.push(...values.map((value) => (ArrayBuffer.isView(value) ? new TextDecoder().decode(value) : JSON.stringify(value))))
      }
      database.close()
    }
    return traces.join('\n')
  })

async function chooseType(page: Page, search: string, type: RegExp): Promise<void> {
  await button(page, 'Add Wallet').first().click()
  await page.getByLabel('Choose a wallet type').fill(search)
  await row(page, type).click()
}

async function finish(page: Page, name: string): Promise<void> {
  await page.getByLabel('Choose a fiat currency').fill('eur')
  await row(page, /^EUR/).click()
  await page.getByLabel('New Wallet Name').fill(name)
  await button(page, 'Next').click()
  await button(page, 'Create Wallet').click()
}

test.beforeEach(async ({ page }) => {
  await openControl(page)
  await makeAccount(page)
  await page.reload()
  await button(page, '1').waitFor()
  await page.keyboard.type(user.pin)
  await skipLesson(page)
})

test('creates a wallet and imports others, whose secrets leave no trace', async ({ page }) => {
  const logs: string[] = []
  page.on('console', (message) => logs.push(message.text()))
  await chooseType(page, 'segwit', /no Segwit/)
  await finish(page, 'Old style')
  await expect(row(page, /Old style/)).toBeVisible()

  for (const [name, secret] of [
    ['From a seed', seed],
    ['From a key', key],
  ]) {
    await chooseType(page, 'ethereum', /Ethereum$/)
    await button(page, 'Import Wallet').click()
    const field = page.getByLabel('Private Key or Private Seed')
    await field.fill('nothing of the kind')
    await button(page, 'Next').click()
    await page.getByRole('dialog', { name: 'Import Key Failed' }).getByRole('button', { name: 'OK' }).click()
    await field.fill(secret)
    await field.press('Enter')
    await page.getByText('Select Fiat').waitFor()
    expect(await readTraces(page)).not.toContain(secret)
    await finish(page, name)
    await expect(page.getByText('Import Successful!')).toBeVisible()
    await expect(row(page, new RegExp(name))).toBeVisible()
  }
  const traces = (await readTraces(page)) + logs.join('\n')
  expect(traces).toContain('alice') // it does read them
  for (const secret of [seed, key]) expect(traces).not.toContain(secret)
})

test('opens an account that costs money, after a second thought', async ({ page }) => {
  // one that is merely called like a coin can't pay for it
  await button(page, 'Add Token').click()
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /Tokens/ })
    .click()
  await button(page, 'Add Custom').click()
  for (const [label, text] of Object.entries({ 'Token Name': 'Fake', 'Token Code': 'ETH', 'Contract Address': contract, 'Number of Decimal Places': '2' })) {
    await page.getByLabel(label).fill(text)
  }
  await button(page, 'Save').click()
  await expect(page.getByRole('switch', { name: 'ETH' })).toBeChecked()
  await button(page, 'Back').click()
  await expect(row(page, /ETH.*Tokens/)).toBeVisible()

  await chooseType(page, 'eos', /^EOS/)
  await button(page, 'Create New Wallet').click()
  await row(page, /^USD/).click()
  const handle = page.getByLabel('Account Handle')
  await handle.fill('alice')
  await expect(page.getByText('Invalid account name')).toBeVisible()
  await handle.fill('alicealice12')
  await button(page, 'Next').click()
  await expect(page.getByText('1 EOS', { exact: true })).toBeVisible()

  // the wallet is there, and leads back to its activation
  for (let step = 0; step < 5; step++) await button(page, 'Back').click()
  await row(page, /alicealice12/).click()
  await page.getByRole('dialog', { name: 'Wallet Not Activated' }).getByRole('button', { name: 'OK' }).click()
  await handle.fill('alicealice13')
  await button(page, 'Next').click()
  await button(page, 'Select Wallet').click()
  const payers = page.getByRole('dialog').getByRole('button', { name: /Savings|Tokens/ })
  await expect(payers).toHaveText(/Savings/)
  await payers.click()
  await expect(page.getByText('Savings:BTC')).toBeVisible()
  await button(page, 'Continue').click()

  await slide(page)
  await page.getByRole('alertdialog', { name: 'Payment Sent' }).getByRole('button', { name: 'OK' }).click()
  await page.getByRole('alertdialog', { name: 'Transaction Success' }).getByRole('button', { name: 'OK' }).click()
  await expect(row(page, /alicealice13/)).toContainText('50')
})
