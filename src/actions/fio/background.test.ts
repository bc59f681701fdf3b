import { checkFioObtData } from './checkFioObtData'
import { checkExpiredFioDomains } from './domainExpiry'
import { refreshAllFioAddresses } from './refreshAllFioAddresses'
import { updateFioName } from './updateFioName'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { settle, startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { snooze } from '../../helpers/async'
import { getFioMethods } from '../../helpers/fio/fioActions'
import { recordSend } from '../../helpers/fio/fioRecords'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'
import { fetchMoreTransactions } from '../transactions/transactionList'
import { updateWalletsRequest } from '../wallets/updateWalletsRequest'

let here: TestAccount
let fio: ZelkCurrencyWallet
const register = (fioAddress: string) => getFioMethods(fio).fioAction('registerFioAddress', { fioAddress, ownerPublicKey: fio.publicWalletInfo.keys.publicKey })

beforeAll(async () => {
  here = await openTestAccount()
  fio = await here.account.createCurrencyWallet('wallet:fio', { name: 'Names', fiatCurrencyCode: 'iso:USD' })
  await startWallet(fio)
  await here.store.dispatch(updateWalletsRequest())
})
afterAll(() => here.core.close())

test('a failed refresh keeps the names that are known, and ends', async () => {
  await register('ann@zelk')
  const { getFioAddresses } = getFioMethods(fio)
  const slow = jest.spyOn(fio.otherMethods, 'getFioAddresses').mockImplementationOnce(getFioAddresses)
  slow.mockImplementationOnce(async () => await snooze(20).then(getFioAddresses))
  const first = here.store.dispatch(refreshAllFioAddresses())
  void here.store.dispatch(refreshAllFioAddresses()) // another scene wants them too
  await first
  expect(here.store.getState().ui.scenes.fioAddress.fioAddresses).toMatchObject([{ name: 'ann@zelk' }])
  const failing = jest.spyOn(fio.otherMethods, 'getFioAddresses').mockRejectedValue(new Error('No answer'))
  await here.store.dispatch(refreshAllFioAddresses())
  failing.mockRestore()
  expect(here.store.getState().ui.scenes.fioAddress).toMatchObject({ fioAddresses: [{ name: 'ann@zelk' }], fioAddressesLoading: false })
})

test('what is bought for a name shows at once, and no older list takes it back', async () => {
  const [name] = here.store.getState().ui.scenes.fioAddress.fioAddresses
  const countTxs = () => here.store.getState().ui.scenes.fioAddress.fioAddresses[0].bundledTxs
  const answer = jest.spyOn(fio.otherMethods, 'getFioAddresses').mockResolvedValueOnce([name])
  answer.mockImplementationOnce(async () => await snooze(50).then(() => [{ ...name, bundledTxs: 201 }]))
  const older = here.store.dispatch(refreshAllFioAddresses())
  here.store.dispatch(updateFioName(name.name, { bundledTxs: 200 }))
  expect(countTxs()).toBe(200)
  await snooze(20)
  expect(countTxs()).toBe(200)
  await older
  expect(countTxs()).toBe(201)
  answer.mockRestore()
})

test('a payment tells who sent it and why, beside what the user has noted meanwhile', async () => {
  await register('ben@zelk')
  const bitcoin = here.walletOf('bitcoin')
  await startWallet(bitcoin)
  const { publicAddress } = await bitcoin.getReceiveAddress()
  await here.core.control.payIn({ pluginId: 'bitcoin', address: publicAddress, amount: '5000' })
  await settle()
  const [payment] = await bitcoin.getTransactions({ currencyCode: 'BTC' })
  await bitcoin.saveTxMetadata(payment.txid, 'BTC', { notes: 'Mine' })
  const { txid } = payment
  const info = { payeeFioAddress: 'ann@zelk', payerPublicAddress: '', payeePublicAddress: publicAddress, amount: '1', currencyCode: 'BTC', chainCode: 'BTC' }
  await recordSend(fio, 'ben@zelk', { ...info, txid, memo: 'Lunch' })
  const check = () => here.store.dispatch(checkFioObtData(bitcoin.id, [payment]))
  await check()
  await check() // as another open copy of the app does
  const [{ metadata }] = await bitcoin.getTransactions({ currencyCode: 'BTC' })
  expect(metadata).toMatchObject({ name: 'ben@zelk', notes: 'Sent to ann@zelk\nFIO Memo: Lunch\nMine' })
})

test('a payment that was recorded late tells who sent it as soon as somebody looks at the list', async () => {
  const bitcoin = here.walletOf('bitcoin')
  const { publicAddress } = await bitcoin.getReceiveAddress()
  const [txid, named] = await here.core.control.payInMany(Array(2).fill({ pluginId: 'bitcoin', address: publicAddress, amount: '6000' }))
  await settle()
  await bitcoin.saveTxMetadata(named, 'BTC', { name: '' }) // as its user wants it
  const info = { payeeFioAddress: 'ann@zelk', payerPublicAddress: '', payeePublicAddress: publicAddress, amount: '1', currencyCode: 'BTC', chainCode: 'BTC' }
  for (const each of [txid, named]) await recordSend(fio, 'ben@zelk', { ...info, txid: each, memo: 'a'.repeat(1e6) })
  await recordSend(fio, 'ann@zelk', { ...info, txid, memo: 'It was me' })

  here.store.dispatch({ type: 'UI/WALLETS/SELECT_WALLET', data: { walletId: bitcoin.id, currencyCode: 'BTC' } })
  await here.store.dispatch(fetchMoreTransactions(bitcoin.id, 'BTC', true))
  await settle()
  const read = async (id: string) => (await bitcoin.getTransactions({ currencyCode: 'BTC', searchString: id }))[0].metadata
  expect([(await read(txid))?.name, (await read(named))?.name]).toEqual(['ben@zelk', ''])
  expect((await read(txid))?.notes?.length).toBeLessThan(11_000) // a note without an end would end the app with each look
})

test('of several domains that expire, a login reminds of the first', async () => {
  const show = jest.spyOn(OverlayHost, 'show').mockResolvedValue(false)
  const inDays = (days: number) => new Date(Date.now() + days * 86400000).toISOString()
  const domains = [40, 20, 10].map((days) => ({ name: `in${days}`, expiration: inDays(days), isPublic: false, walletId: fio.id }))
  await here.store.dispatch(checkExpiredFioDomains(domains, { [fio.id]: fio }))
  expect(show).toHaveBeenCalledTimes(1)
  const { expireReminderShown, expiredLastChecks } = here.store.getState().ui.fio
  expect([expireReminderShown, Object.keys(expiredLastChecks)]).toEqual([true, ['in20']])
})
