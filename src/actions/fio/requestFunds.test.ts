import { requestFunds } from './requestFunds'
import { startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { getFioMethods } from '../../helpers/fio/fioActions'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'

let opened: TestAccount
beforeAll(async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  opened = await openTestAccount()
})
afterAll(() => opened.core.close())

test('whoever logs out after the slide has asked for the money', async () => {
  const { account, store, walletOf } = opened
  const wallet = walletOf('bitcoin')
  const fioWallet = await account.createCurrencyWallet('wallet:fio', { name: 'FIO', fiatCurrencyCode: 'iso:USD' })
  for (const each of [wallet, fioWallet]) await startWallet(each)
  const { fioAction, getFioRequests } = getFioMethods(fioWallet)
  const { publicKey } = fioWallet.publicWalletInfo.keys
  for (const fioAddress of ['ann@zelk', 'ben@zelk']) await fioAction('registerFioAddress', { fioAddress, ownerPublicKey: publicKey })

  const request = { currencyCode: 'BTC', fioWallet, memo: 'Lunch', nativeAmount: '100000', payee: 'ann@zelk', payer: 'ben@zelk', wallet }
  const asking = store.dispatch(requestFunds(request))
  await null // the slide has begun it
  store.dispatch({ type: 'LOGOUT', data: {} })
  await account.logout()
  await asking
  expect(await getFioRequests('SENT', 1, 10)).toMatchObject([{ content: { amount: '0.001', memo: 'Lunch' } }])
})
