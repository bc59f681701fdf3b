import { refreshConnectedWalletsForFioAddress, updatePubAddressesForFioAddress } from './connectedWallets'
import { addBundledTxs, cancelFioRequest, getAddBundledTxsFee, getFioMethods } from './fioActions'
import { addToFioAddressCache, getFioAddressCache } from './fioAddressCache'
import { FIO_NO_BUNDLED_ERR_CODE } from './FioError'
import { expiredSoon, needToCheckExpired } from './fioExpiry'
import { checkIsDomainPublic, checkPubAddress, findWalletByFioAddress } from './fioNames'
import { checkRecordSendFee, recordSend } from './fioRecords'
import { formatRequestedAmount } from './fioRequests'
import { getDomainRegInfo, getRegInfo } from './registrationPrice'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { startWallet } from '../../../wallet-core/testing/makeTestWallets'
import type { RootState } from '../../state/rootReducer'
import { findWalletByFioAddress as findInState } from '../../state/selectors/findWalletByFioAddress'
import type { FioRequest } from '../../state/types/fio'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'

let here: TestAccount
let fio: ZelkCurrencyWallet
const fioPlugin = () => here.account.currencyConfig.fio
const inFio = { multiplier: '1000000000' }
const publicDomain = { name: 'zelk', expiration: '', isPublic: true, walletId: '' }

beforeAll(async () => {
  here = await openTestAccount()
  fio = await here.account.createCurrencyWallet('wallet:fio', { name: 'Names', fiatCurrencyCode: 'iso:USD' })
  await startWallet(fio)
  const ownerPublicKey = fio.publicWalletInfo.keys.publicKey
  await getFioMethods(fio).fioAction('registerFioAddress', { fioAddress: 'ann@zelk', ownerPublicKey })
  await getFioMethods(fio).fioAction('registerFioDomain', { fio_domain: 'secret', max_fee: 1e12, owner_fio_public_key: ownerPublicKey })
})
afterAll(() => here.core.close())

test('wallets are connected a few at a time, and the user hears how far it came', async () => {
  const types = ['bitcoin', 'litecoin', 'dash', 'dogecoin', 'bitcoincash', 'vertcoin', 'digibyte']
  const wallets = await Promise.all(types.map((type) => here.account.createCurrencyWallet(`wallet:${type}`, { name: type, fiatCurrencyCode: 'iso:USD' })))
  const items = await Promise.all(
    wallets.map(async (wallet) => {
      const { currencyCode } = wallet.currencyInfo
      return { walletId: wallet.id, chainCode: currencyCode, tokenCode: currencyCode, publicAddress: (await wallet.getReceiveAddress()).publicAddress }
    }),
  )
  const findConnected = async () => Object.keys(await refreshConnectedWalletsForFioAddress('ann@zelk', fio, wallets))
  const { fioAction } = getFioMethods(fio)
  // one bundled transaction is left: the first five
  for (let i = 0; i < 99; i++) await fioAction('removePublicAddresses', { fioAddress: 'ann@zelk', publicAddresses: [], maxFee: 0 })
  const first = await updatePubAddressesForFioAddress(fio, 'ann@zelk', items)
  expect(first.updatedCcWallets.map(({ fullCurrencyCode }) => fullCurrencyCode)).toEqual(['BTC:BTC', 'LTC:LTC', 'DASH:DASH', 'DOGE:DOGE', 'BCH:BCH'])
  expect(first.error).toMatchObject({ name: 'FioError', code: FIO_NO_BUNDLED_ERR_CODE })
  expect(await findConnected()).toHaveLength(5)
  expect(Object.keys(JSON.parse(await fio.fileStore.getText('ConnectedWallets.json'))['ann@zelk'])).toHaveLength(5)

  await expect(checkRecordSendFee(fio, 'ann@zelk')).rejects.toMatchObject({ code: FIO_NO_BUNDLED_ERR_CODE })
  await expect(cancelFioRequest(fio, 1, 'ann@zelk')).rejects.toMatchObject({ code: FIO_NO_BUNDLED_ERR_CODE })
  await addBundledTxs(fio, 'ann@zelk', await getAddBundledTxsFee(fio))
  await checkRecordSendFee(fio, 'ann@zelk')

  expect((await updatePubAddressesForFioAddress(fio, 'ann@zelk', items.slice(5))).error).toBeUndefined()
  expect(await findConnected()).toHaveLength(7)
  // the address may have changed since: the one that was published goes
  const changed = items.slice(0, 1).map((item) => ({ ...item, publicAddress: 'another' }))
  await updatePubAddressesForFioAddress(fio, 'ann@zelk', changed, false)
  expect(await findConnected()).not.toContain('BTC:BTC')
})

test('a FIO address leads to a connected currency, or tells why not', async () => {
  expect(await checkPubAddress(fioPlugin(), 'Ann@Zelk', 'LTC', 'LTC')).not.toBe('')
  await expect(checkPubAddress(fioPlugin(), 'ltc1qabc', 'LTC', 'LTC')).rejects.toThrow('Invalid FIO address')
  await expect(checkPubAddress(fioPlugin(), 'ben@zelk', 'LTC', 'LTC')).rejects.toThrow('does not exist')
  const publicAddresses = [{ chain_code: 'ETH', token_code: 'DAI', public_address: 'ethereum:0x0?amount=5' }]
  await getFioMethods(fio).fioAction('addPublicAddresses', { fioAddress: 'ann@zelk', publicAddresses, maxFee: 0 })
  for (const code of ['USDC', 'DAI']) {
    await expect(checkPubAddress(fioPlugin(), 'ann@zelk', 'ETH', code)).rejects.toThrow(`Recipient address does not have a linked ${code} wallet`)
  }
  await expect(checkIsDomainPublic(fioPlugin(), 'secret')).rejects.toThrow('Domain is not public')
  await expect(checkIsDomainPublic(fioPlugin(), 'nowhere')).rejects.toThrow('Domain does not exist')
  await checkIsDomainPublic(fioPlugin(), 'zelk')
  expect(await findWalletByFioAddress([fio], 'ANN@zelk')).toBe(fio)
  expect(await findWalletByFioAddress([fio], 'ben@zelk')).toBe(null)
  expect(await findInState({ ui: { wallets: { fioWallets: [fio] } } } as RootState, 'Ann@zelk')).toBe(fio)
})

test("another app's request may hold words where its amount belongs", () => {
  const show = (amount: string) => formatRequestedAmount({ content: { amount } } as FioRequest)
  expect(['1234.5', '0,0001', 'v. 1.5'].map(show)).toEqual(['1,234.5', '0,0001', 'v. 1.5'])
})

test('names have a price in several currencies, but on the own domain FIO alone pays', async () => {
  const price = await getRegInfo(fioPlugin(), 'anna@zelk', fio, publicDomain, inFio)
  expect(price).toMatchObject({ activationCost: 40, feeValue: 40e9, paymentInfo: { FIO: { amount: '40' }, BTC: { amount: expect.stringMatching(/^0\.00/) } } })
  const own = await getRegInfo(fioPlugin(), 'anna@secret', fio, { ...publicDomain, walletId: fio.id }, inFio)
  expect(own.supportedCurrencies).toEqual({ FIO: true })
  await expect(getRegInfo(fioPlugin(), 'ann@zelk', fio, publicDomain, inFio)).rejects.toThrow('Not Available')
  expect(await getDomainRegInfo(fioPlugin(), 'another', fio, inFio)).toMatchObject({ activationCost: 400 })
})

test('names met at the same time are all remembered', async () => {
  await Promise.all([addToFioAddressCache(here.account, ['ann@zelk']), addToFioAddressCache(here.account, ['ben@zelk', 'cay@zelk'])])
  expect(await getFioAddressCache(here.account)).toEqual({ addresses: { 'ann@zelk': true, 'ben@zelk': true, 'cay@zelk': true } })
})

test('a payment without a public address is not recorded', async () => {
  const { fioAction } = getFioMethods(fio)
  const count = async () => (await fioAction('getObtData', {})).obt_data_records.length
  const info = { payeeFioAddress: 'ann@zelk', payerPublicAddress: '', amount: '1', currencyCode: 'LTC', chainCode: 'LTC', txid: 'id', memo: 'Lunch' }
  await recordSend(fio, 'ann@zelk', { ...info, payeePublicAddress: '' })
  expect(await count()).toBe(0)
  await recordSend(fio, 'ann@zelk', { ...info, payeePublicAddress: 'there' })
  expect(await count()).toBe(1)
})

test('a domain that expires within 30 days is reminded of once in a calendar month', () => {
  const inDays = (days: number) => new Date(Date.now() + days * 86400000)
  expect([29, 31, -1].map((days) => expiredSoon(inDays(days).toISOString()))).toEqual([true, false, true])
  const now = new Date()
  const lastYear = new Date(now.getFullYear() - 1, now.getMonth(), 1)
  const checks: Array<{ [domain: string]: Date }> = [{}, { secret: now }, { secret: lastYear }]
  expect(checks.map((last) => needToCheckExpired(last, 'secret'))).toEqual([true, false, true])
})
