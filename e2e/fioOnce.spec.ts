import { expect, test } from '@playwright/test'

import { makePeople } from './makePeople'
import { button, logIn, slide } from './signUp'
import { openControl } from './testControl'

test('whoever goes back and taps again while the line hangs pays once, and can ask two friends for the same', async ({ page }) => {
  await openControl(page)
  const people = await makePeople(page, ['alice', 'bob'])
  await people.evaluate(async ({ alice, bob }) => {
    await bob.act('registerFioDomain', { fio_domain: 'bobs', max_fee: 400e9, owner_fio_public_key: bob.publicKey })
    await alice.act('registerFioAddress', { fioAddress: 'carol@zelk', ownerPublicKey: alice.publicKey })
    const money = { payeeTokenPublicAddress: alice.publicAddress, amount: '0.25', tokenCode: 'BTC', chainCode: 'BTC' }
    await alice.act('requestFunds', { payerFioAddress: 'bob@zelk', payeeFioAddress: 'alice@zelk', ...money, memo: '', maxFee: 0 })
  })
  await logIn(page, 'bob')
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click()
  const openMenu = async (name: string) => {
    await button(page, 'Account').click()
    await button(page, name).click()
  }
  const enter = async (label: string, text: string) => {
    await page.getByRole('textbox', { name: label }).fill(text)
    await button(page, 'Submit').click()
  }
  /** What the slide sends hangs until the returned function is called, the rest doesn't. */
  async function slideAndGoBack() {
    await expect(page.getByRole('slider', { name: 'Slide to Confirm' })).toBeEnabled()
    const hanging = await page.evaluateHandle(() => zelkTestControl.hang())
    await slide(page)
    await page.waitForFunction(({ isAsked }) => isAsked, hanging)
    await button(page, 'Back').click()
    await page.evaluate(() => zelkTestControl.delay(0))
    return () => hanging.evaluate(({ answer }) => answer())
  }
  const expectSpinner = () => expect(page.getByRole('slider')).toHaveAttribute('aria-busy', 'true')

  await openMenu('FIO Requests')
  await press(/alice@zelk/)
  let answer = await slideAndGoBack()
  await press(/alice@zelk/)
  await answer()
  await page.getByRole('alertdialog', { name: 'Transaction Success' }).getByRole('button', { name: 'OK' }).click()
  await expect(page.getByText('No requests')).toHaveCount(2)

  await openMenu('FIO Names')
  await press(/^bobs/)
  await press('Renew FIO Domain')
  answer = await slideAndGoBack()
  await press(/^bobs/)
  await press('Renew FIO Domain')
  await expectSpinner()
  await answer()
  await page.getByText('Your domain has been successfully renewed').waitFor()

  await press('Register Custom FIO Domain')
  await press('Choose a FIO Domain')
  await enter('FIO Domain', 'mine')
  await button(page, 'Next').click()
  await page.getByText('400 FIO', { exact: true }).waitFor()
  await press('Select Wallet')
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /Savings/ })
    .click()
  await button(page, 'Next').click()
  answer = await slideAndGoBack()
  await button(page, 'Next').click()
  await answer()
  await page.getByRole('dialog', { name: 'FIO Domain Pending' }).getByRole('button', { name: 'OK' }).click()

  await press(/My FIO/)
  await press('Stake')
  await press('Stake More Funds')
  await press('Amount to stake')
  await button(page, '0 FIO').click()
  await page.keyboard.type('10')
  await page.keyboard.press('Enter')
  answer = await slideAndGoBack()
  await press('Stake More Funds')
  await expectSpinner()
  await answer()
  await page.getByText('Successfully staked').waitFor()
  await button(page, 'Back').click()
  await button(page, 'Back').click()

  await press(/Savings/)
  await button(page, 'Request').click()
  await button(page, '0 BTC').click()
  await page.keyboard.type('0.1')
  const ask = async (friend: string) => {
    await button(page, 'FIO Request').click()
    await enter('Address', friend)
  }
  await ask('alice@zelk')
  answer = await slideAndGoBack()
  await ask('alice@zelk')
  await slide(page)
  await answer()
  await ask('carol@zelk')
  answer = await slideAndGoBack()
  await openMenu('FIO Requests')
  const requests = page.getByRole('button', { name: /@zelk/ })
  await expect(requests).toHaveCount(1)
  await answer()
  await expect(requests).toHaveCount(2)
  await expect(requests.filter({ hasText: 'carol@zelk' })).toHaveCount(1)
})
