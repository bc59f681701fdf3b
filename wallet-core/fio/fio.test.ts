import type { ZelkAccount } from '../../core-shim/types/account'
import { isFioAddress, isFioDomain } from '../../core-shim/types/fioNames'
import type { FioWalletMethods } from '../../core-shim/types/otherMethods'
import type { ZelkSpendAction } from '../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import { makeTestCore } from '../testing/makeTestCore'
import { settle, startWallet } from '../testing/makeTestWallets'
import { memoryStore } from '../testing/memoryStore'

const store = memoryStore()
const core = makeTestCore(store)
const week = 7 * 24 * 60 * 60 * 1000
let now = Date.now()
jest.spyOn(Date, 'now').mockImplementation(() => now)

let account: ZelkAccount
let [ann, ben]: ZelkCurrencyWallet[] = []
const fioOf = (wallet: ZelkCurrencyWallet) => wallet.otherMethods as FioWalletMethods
const keyOf = (wallet: ZelkCurrencyWallet) => wallet.publicWalletInfo.keys.publicKey
const config = () => account.currencyConfig.fio.otherMethods!

async function add(type: string) {
  const wallet = await account.createCurrencyWallet(type, { name: type, fiatCurrencyCode: 'iso:USD' })
  await startWallet(wallet)
  return wallet
}
async function spend(wallet: ZelkCurrencyWallet, action: ZelkSpendAction, target: object = {}) {
  const sent = await wallet.broadcastTx(await wallet.signTx(await wallet.makeSpend({ spendTargets: [target], otherParams: { action } })))
  core.control.makeBlock()
  await settle()
  return sent
}

beforeAll(async () => {
  account = (await core.signUp()).account
  ann = await add('wallet:fio')
  ben = await add('wallet:fio')
})
afterAll(core.close)

test('names have letters and digits, domains those of any script', () => {
  expect(['ann@zelk', 'a-b@zelk', 'Ann@Zelk', 'a@中文', 'a--b@zelk', 'ann@ze-lk', 'ann', '-a@zelk', 'a_b@zelk', 'a@b@c'].map(isFioAddress)).toEqual([
    true,
    true,
    true,
    true,
    false,
    false,
    false,
    false,
    false,
    false,
  ])
  expect(['é٣Ⅷ²', 'a b', 'a.b', '', '😀', 'e\u0301'].map(isFioDomain)).toEqual([true, false, false, false, false, false])
})

test('the first address is free, the next one costs, and a domain may be paid for in bitcoin', async () => {
  const ask = (address: string, isFree = false) => config().buyAddressRequest!({ address, referralCode: 'zelk', publicKey: keyOf(ann) }, isFree)
  expect(await config().getDomains!('zelk')).toEqual([{ domain: 'zelk', free: true }])
  expect(await ask('Ann@zelk', true)).toMatchObject({ success: {} })
  expect(await config().getDomains!('zelk')).toEqual([{ domain: 'zelk', free: false }])
  expect(await ask('anna@zelk', true)).toMatchObject({ errorCode: 'ONE_FREE_ADDRESS_PER_DOMAIN_ERROR', code: 400 })
  await expect(ask('ann@zelk')).rejects.toMatchObject({ labelCode: 'ALREADY_REGISTERED' })

  const bitcoin = await add('wallet:bitcoin')
  await core.control.payIn({ pluginId: 'bitcoin', address: (await bitcoin.getReceiveAddress()).publicAddress, amount: '100000000' })
  core.control.makeBlock()
  await settle()
  const { charge } = (await ask('annsplace')).success!
  const nativeAmount = await bitcoin.denominationToNative(charge.pricing.bitcoin.amount, 'BTC')
  const tooLittle = { publicAddress: charge.addresses.bitcoin, nativeAmount: String(Number(nativeAmount) - 1000) }
  await expect(bitcoin.broadcastTx(await bitcoin.signTx(await bitcoin.makeSpend({ spendTargets: [tooLittle] })))).rejects.toThrow('less than')
  const payAll = async () => await bitcoin.broadcastTx(await bitcoin.signTx(await bitcoin.makeSpend({ spendTargets: [{ ...tooLittle, nativeAmount }] })))
  await bitcoin.saveTx(await payAll())
  await expect(payAll()).rejects.toThrow('paid for already')
  expect(await fioOf(ann).getFioDomains()).toMatchObject([{ name: 'annsplace', isPublic: false }])

  const other = fioOf(ben)
  await expect(other.fioAction('registerFioAddress', { fioAddress: 'ben@annsplace', ownerPublicKey: keyOf(ben) })).rejects.toMatchObject({
    labelCode: 'FIO_DOMAIN_IS_NOT_PUBLIC',
  })
  // another wallet of the account pays, and the owner agrees
  await other.fioAction('setFioDomainVisibility', { fioDomain: 'annsplace', isPublic: true, maxFee: 1e12 })
  await other.fioAction('registerFioAddress', { fioAddress: 'ben@annsplace', ownerPublicKey: keyOf(ben) })
  expect(await other.getFioAddressNames()).toEqual(['ben@annsplace'])
  await other.fioAction('setFioDomainVisibility', { fioDomain: 'annsplace', isPublic: false, maxFee: 1e12 })
  await expect(ask('cay@annsplace')).rejects.toMatchObject({ labelCode: 'FIO_DOMAIN_IS_NOT_PUBLIC' })
})

test('a name leads to what it is connected to; only its owner changes that, and its bundle pays', async () => {
  const publicAddresses = [{ chain_code: 'BTC', token_code: 'BTC', public_address: 'here' }]
  const connect = (wallet: ZelkCurrencyWallet) => fioOf(wallet).fioAction('addPublicAddresses', { fioAddress: 'ann@zelk', publicAddresses, maxFee: 0 })
  await expect(connect(ben)).rejects.toThrow('belongs to somebody else')
  await connect(ann)
  expect(await config().getConnectedPublicAddress!('ann@zelk', 'BTC', 'BTC')).toEqual({ public_address: 'here' })
  await expect(config().getConnectedPublicAddress!('ann@zelk', 'ETH', 'ETH')).rejects.toMatchObject({ labelCode: 'FIO_ADDRESS_IS_NOT_LINKED' })
  expect(await fioOf(ann).getFioAddresses()).toEqual([{ name: 'ann@zelk', bundledTxs: 99 }])
  expect(BigInt(ann.balances.FIO)).toBe(1000n * 10n ** 9n)

  for (let i = 0; i < 99; i++) await connect(ann)
  expect(await fioOf(ann).fioAction('getFeeForAddPublicAddress', { fioAddress: 'ann@zelk' })).toEqual({ fee: 1e9 })
  await expect(connect(ann)).rejects.toThrow('Fee exceeds supplied maximum')
  await fioOf(ben).fioAction('addBundledTransactions', { fioAddress: 'ann@zelk', bundleSets: 1, maxFee: 1e12 })
  await connect(ann)
})

test('a request is open until it is paid, refused or taken back', async () => {
  const ask = () =>
    fioOf(ann).fioAction('requestFunds', {
      payerFioAddress: 'ben@annsplace',
      payeeFioAddress: 'ann@zelk',
      payeeTokenPublicAddress: 'here',
      amount: '0.1',
      tokenCode: 'BTC',
      chainCode: 'BTC',
      memo: 'Lunch',
      maxFee: 0,
    })
  const list = async (wallet: ZelkCurrencyWallet, type: string) =>
    (await fioOf(wallet).getFioRequests(type, 1, 10)).map(({ fio_request_id, status }) => [fio_request_id, status])
  for (let i = 0; i < 3; i++) await ask()
  expect(await list(ben, 'PENDING')).toEqual([3, 2, 1].map((id) => [id, 'requested']))
  const record = { payerPublicAddress: 'x', payeePublicAddress: 'here', amount: '0.1', tokenCode: 'BTC', chainCode: 'BTC', maxFee: 0 }
  await fioOf(ben).fioAction('recordObtData', {
    ...record,
    payerFioAddress: 'ben@annsplace',
    payeeFioAddress: 'ann@zelk',
    obtId: 'txid',
    memo: 'Enjoy',
    status: 'sent_to_blockchain',
    fioRequestId: 1,
  })
  const held = () => [ann, ben].map(({ balances }) => balances.FIO)
  const heldBefore = held()
  const reject = (fioRequestId: number) => fioOf(ben).fioAction('rejectFundsRequest', { fioRequestId, payerFioAddress: 'ben@annsplace' })
  await reject(2)
  await fioOf(ann).fioAction('cancelFundsRequest', { fioRequestId: 3, maxFee: 0 })
  await settle()
  expect(held()).toEqual(heldBefore)
  expect(await fioOf(ben).getFioAddresses()).toEqual([{ name: 'ben@annsplace', bundledTxs: 97 }])
  await expect(reject(1)).rejects.toThrow('no longer open')
  expect(await list(ben, 'PENDING')).toEqual([])
  expect(await list(ann, 'SENT')).toEqual([
    [2, 'rejected'],
    [1, 'sent_to_blockchain'],
  ])
  expect((await fioOf(ann).fioAction('getObtData', {})).obt_data_records).toEqual([
    { payer_fio_address: 'ben@annsplace', payee_fio_address: 'ann@zelk', content: { obt_id: 'txid', memo: 'Enjoy' } },
  ])
  const transfer: ZelkSpendAction = { name: 'transferFioAddress', params: { fioAddress: 'ann@zelk', maxFee: 1e12 } }
  expect((await ann.makeSpend({ spendTargets: [{}], otherParams: { action: transfer } })).networkFee).toBe('5000000000')
  await expect(spend(ann, transfer, { publicAddress: keyOf(ben) })).rejects.toMatchObject({ json: { code: 500, error: { code: 3050003 } } })
})

test('a transferred address leads to nobody until its new owner connects it', async () => {
  await fioOf(ann).fioAction('registerFioAddress', { fioAddress: 'new@annsplace', ownerPublicKey: keyOf(ann) })
  const publicAddresses = [{ chain_code: 'BTC', token_code: 'BTC', public_address: 'old' }]
  await fioOf(ann).fioAction('addPublicAddresses', { fioAddress: 'new@annsplace', publicAddresses, maxFee: 0 })
  await spend(ann, { name: 'transferFioAddress', params: { fioAddress: 'new@annsplace', maxFee: 1e12 } }, { publicAddress: keyOf(ben) })
  expect(await fioOf(ben).getFioAddressNames()).toContain('new@annsplace')
  await expect(config().getConnectedPublicAddress!('new@annsplace', 'BTC', 'BTC')).rejects.toMatchObject({ labelCode: 'FIO_ADDRESS_IS_NOT_LINKED' })
  // FIO itself needs no connection
  expect(await config().getConnectedPublicAddress!('new@annsplace', 'FIO', 'FIO')).toEqual({ public_address: keyOf(ben) })
})

test('staked money earns, is locked, and free again after seven days', async () => {
  const params = { fioAddress: 'ann@zelk' }
  const total = BigInt(ann.balances.FIO)
  await spend(ann, { name: 'stakeFioTokens', params }, { nativeAmount: '100000000000' })
  expect(ann.balances).toMatchObject({ 'FIO:STAKED': '100000000000', 'FIO:LOCKED': '100000000000' })
  const max = BigInt(await ann.getMaxSpendable({ spendTargets: [{}] }))
  expect(max).toBeLessThan(total - 100000000000n)

  now += 52 * week
  const { otherParams } = await spend(ann, { name: 'unStakeFioTokens', params }, { nativeAmount: '100000000000' })
  const reward = BigInt(otherParams.ui!.estReward)
  expect(reward).toBeGreaterThan(8000000000n)
  expect(ann.balances).toMatchObject({ 'FIO:STAKED': '0', 'FIO:LOCKED': (100000000000n + reward).toString() })
  expect(ann.stakingStatus.stakedAmounts[0].unlockDate).toEqual(otherParams.ui!.unlockDate)
  now += week + 1000
  core.control.makeBlock()
  await settle()
  expect(ann.balances['FIO:LOCKED']).toBe('0')
  expect(BigInt(ann.balances.FIO)).toBe(total + reward)
})

test('nobody is sold an address on an expired domain, or a domain on which no address fits', async () => {
  const { buyAddressRequest, isDomainPublic, validateAccount } = config()
  const ask = (address: string) => buyAddressRequest!({ address, referralCode: 'zelk', publicKey: keyOf(ann) })
  expect(await Promise.all([62, 63].map((length) => validateAccount!('x'.repeat(length), true)))).toEqual([true, false])
  const register = fioOf(ann).fioAction('registerFioDomain', { fio_domain: 'x'.repeat(63), max_fee: 1e12, owner_fio_public_key: keyOf(ann) })
  await expect(register).rejects.toMatchObject({ labelCode: 'INVALID_FIO_ADDRESS' })
  await expect(ask('x'.repeat(63))).rejects.toMatchObject({ labelCode: 'INVALID_FIO_ADDRESS' })

  await fioOf(ann).fioAction('setFioDomainVisibility', { fioDomain: 'annsplace', isPublic: true, maxFee: 1e12 })
  now = Date.parse((await fioOf(ann).getFioDomains())[0].expiration) + 2000
  expect(await validateAccount!('dan@annsplace')).toBe(false)
  for (const question of [isDomainPublic!('annsplace'), ask('dan@annsplace')]) {
    await expect(question).rejects.toMatchObject({ labelCode: 'FIO_DOMAIN_IS_NOT_EXIST' })
  }
  await fioOf(ann).fioAction('renewFioDomain', { fioDomain: 'annsplace', maxFee: 1e12 })
  expect([await validateAccount!('dan@annsplace'), await isDomainPublic!('annsplace')]).toEqual([true, true])
})

test('an action whose answer was lost is done and paid once, however little is left for another one', async () => {
  const { fioAction, getFioDomains, getFioRequests } = fioOf(ann)
  const readExpiration = async () => Date.parse((await getFioDomains())[0].expiration)
  const renew = () => fioAction('renewFioDomain', { fioDomain: 'annsplace', maxFee: 1e12 })
  const request = (payerFioAddress: string) => {
    const content = { payeeTokenPublicAddress: 'here', amount: '0.1', tokenCode: 'BTC', chainCode: 'BTC', memo: 'Tea', maxFee: 0 }
    return fioAction('requestFunds', { payerFioAddress, payeeFioAddress: 'ann@zelk', ...content })
  }
  const year = 365 * 24 * 60 * 60 * 1000
  const expiration = await readExpiration()
  core.control.cut()
  await expect(renew()).rejects.toThrow('Cannot reach')
  core.control.restore()
  core.control.loseAnswer()
  await expect(renew()).rejects.toThrow('Cannot reach')
  await settle()
  expect(Number(ann.balances.FIO)).toBeLessThan(400e9)
  expect(await renew()).toEqual({ expiration: new Date(expiration + year).toISOString() })
  await expect(renew()).rejects.toThrow('Insufficient') // a second year

  const { length } = await getFioRequests('SENT', 1, 10)
  core.control.loseAnswer()
  await expect(request('ben@annsplace')).rejects.toThrow('Cannot reach')
  await request('new@annsplace')
  await request('ben@annsplace')
  expect(await getFioRequests('SENT', 1, 10)).toHaveLength(length + 2)
})

test('after a lost answer another wallet pays nothing either, and what was taken back meanwhile is done anew', async () => {
  const { fioAction, getFioAddresses, getFioDomains, getFioRequests } = fioOf(ann)
  const [{ bundledTxs }] = await getFioAddresses()
  const buy = (wallet: ZelkCurrencyWallet) => fioOf(wallet).fioAction('addBundledTransactions', { fioAddress: 'ann@zelk', bundleSets: 1, maxFee: 1e12 })
  core.control.loseAnswer()
  await expect(buy(ann)).rejects.toThrow('Cannot reach')
  expect(await buy(ben)).toEqual({ bundledTxs: bundledTxs + 100 })
  expect(await buy(ann)).toEqual({ bundledTxs: bundledTxs + 200 })

  const publish = (isPublic: boolean) => fioAction('setFioDomainVisibility', { fioDomain: 'annsplace', isPublic, maxFee: 1e12 })
  const publicAddresses = [{ chain_code: 'LTC', token_code: 'LTC', public_address: 'here' }]
  const connect = (name: 'addPublicAddresses' | 'removePublicAddresses') => fioAction(name, { fioAddress: 'ann@zelk', publicAddresses, maxFee: 0 })
  core.control.loseAnswer()
  await expect(publish(false)).rejects.toThrow('Cannot reach')
  for (const isPublic of [true, false]) await publish(isPublic)
  core.control.loseAnswer()
  await expect(connect('addPublicAddresses')).rejects.toThrow('Cannot reach')
  for (const name of ['removePublicAddresses', 'addPublicAddresses'] as const) await connect(name)
  expect((await getFioDomains())[0].isPublic).toBe(false)
  expect(await fioAction('getPublicAddress', { fioAddress: 'ann@zelk', chainCode: 'LTC', tokenCode: 'LTC' })).toEqual({ public_address: 'here' })

  const content = { payeeTokenPublicAddress: 'here', amount: '0.2', tokenCode: 'BTC', chainCode: 'BTC', memo: '', maxFee: 0 }
  const ask = () => fioAction('requestFunds', { payerFioAddress: 'ben@annsplace', payeeFioAddress: 'ann@zelk', ...content })
  core.control.loseAnswer()
  await expect(ask()).rejects.toThrow('Cannot reach')
  const [{ fio_request_id: fioRequestId }] = await getFioRequests('SENT', 1, 1)
  await fioAction('cancelFundsRequest', { fioRequestId, maxFee: 0 })
  await ask()
  expect(await getFioRequests('SENT', 1, 1)).toMatchObject([{ fio_request_id: fioRequestId + 1, content: { amount: '0.2' } }])
})

test('what is paid for has not failed, even when nobody can read what became of it', async () => {
  await core.control.payIn({ pluginId: 'fio', address: keyOf(ann), amount: '1000000000000' })
  core.control.makeBlock()
  await settle()
  const addresses = await fioOf(ann).getFioAddresses()
  const [{ expiration }] = await fioOf(ann).getFioDomains()
  const { read, readMany, write } = store
  let isPaid = false
  const failOncePaid = (names: string[]) => {
    if (isPaid && names.some((name) => /fio.(address|domain)/.test(name))) throw new Error('The device is busy')
  }
  Object.assign(store, {
    async read(name: string) {
      failOncePaid([name])
      return await read(name)
    },
    async readMany(names: string[]) {
      failOncePaid(names)
      return await readMany(names)
    },
    async write(name: string, text: string) {
      await write(name, text)
      isPaid ||= name === 'ledger/journal'
    },
  })
  const { fioAction } = fioOf(ann)
  const renewal = await fioAction('renewFioDomain', { fioDomain: 'annsplace', maxFee: 1e12 })
  expect(Date.parse(renewal.expiration) - Date.parse(expiration)).toBe(365 * 24 * 60 * 60 * 1000)
  isPaid = false
  expect(await fioAction('addBundledTransactions', { fioAddress: 'ann@zelk', bundleSets: 2, maxFee: 1e12 })).toEqual({
    bundledTxs: addresses[0].bundledTxs + 200,
  })
  isPaid = false
  const { expiration: first } = await fioAction('registerFioDomain', { fio_domain: 'annstoo', max_fee: 1e12, owner_fio_public_key: keyOf(ann) })
  expect(Date.parse(first)).toBe(now + 365 * 24 * 60 * 60 * 1000)
  Object.assign(store, { read, readMany, write })
})
