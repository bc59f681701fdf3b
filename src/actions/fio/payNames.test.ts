import { payFioRequest } from './payFioRequest'
import type { FioWalletMethods } from '../../../core-shim/types/otherMethods'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showSystemAlert } from '../../../platform/systemAlert'
import { settle, startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { resolveFioAddress } from '../../helpers/fio/fioNames'
import { getFioObtData } from '../../helpers/fio/fioRecords'
import { fetchFioRequests, formatRequestedAmount, getRequestCodes } from '../../helpers/fio/fioRequests'
import type { SendSceneParams } from '../../navigation/sceneParams'
import { tellAfterLogin } from '../../state/tellUser'
import type { FioRequest } from '../../state/types/fio'
import type { GuiMakeSpendInfo } from '../../state/types/GuiMakeSpendInfo'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'
import { sendConfirmationUpdateTx } from '../send/sendConfirmationUpdateTx'
import { signBroadcastAndSave } from '../send/signBroadcastAndSave'
import { updateWalletsRequest } from '../wallets/updateWalletsRequest'

let mockPayment: SendSceneParams | undefined
let mockIsWanted: () => boolean
jest.mock('../send/openPayment', () => ({
  openPayment: (params: SendSceneParams, isWanted: () => boolean) => async () => {
    mockPayment = params
    mockIsWanted = isWanted
  },
}))
jest.mock('../../navigation/Actions', () => ({ Actions: { push: () => {} }, findScene: () => undefined, holdScene: () => ({ isInFront: () => true }) }))
jest.mock('../../../platform/systemAlert', () => ({ showSystemAlert: jest.fn(async () => {}) }))

let open: TestAccount
let [ann, ben, litecoin, polygon, smartChain]: ZelkCurrencyWallet[] = []
const connected = 'ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9'
const show = jest.spyOn(OverlayHost, 'show')
const fioOf = (wallet: ZelkCurrencyWallet) => wallet.otherMethods as FioWalletMethods

beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockReturnValue()
  open = await openTestAccount()
  const wallets: ZelkCurrencyWallet[] = []
  for (const pluginId of ['fio', 'fio', 'litecoin', 'polygon', 'binancesmartchain']) {
    const wallet = await open.account.createCurrencyWallet(`wallet:${pluginId}`, { name: pluginId, fiatCurrencyCode: 'iso:USD' })
    await startWallet(wallet)
    wallets.push(wallet)
  }
  ;[ann, ben, litecoin, polygon, smartChain] = wallets
  for (const [wallet, fioAddress] of [
    [ann, 'ann@zelk'],
    [ben, 'ben@zelk'],
  ] as const) {
    await fioOf(wallet).fioAction('registerFioAddress', { fioAddress, ownerPublicKey: wallet.publicWalletInfo.keys.publicKey })
  }
  const { publicAddress } = await litecoin.getReceiveAddress()
  const publicAddresses = [{ token_code: 'LTC', chain_code: 'LTC', public_address: connected }]
  await fioOf(ben).fioAction('addPublicAddresses', { fioAddress: 'ben@zelk', publicAddresses, maxFee: 0 })
  await open.core.control.payIn({ pluginId: 'litecoin', address: publicAddress, amount: '100000000' })
  open.core.control.makeBlock()
  await settle()
  await open.store.dispatch(updateWalletsRequest())
})
beforeEach(() => {
  mockPayment = undefined
  show.mockReset().mockResolvedValue(undefined)
  jest.mocked(showSystemAlert).mockClear()
})
afterAll(() => open.core.close())

const sender = () => ({ fioAddress: 'ann@zelk', fioWallet: ann, fioError: '', memo: 'Lunch', memoError: '' })
async function sendFromAnn(spend: GuiMakeSpendInfo) {
  open.store.dispatch({ type: 'UI/SEND_CONFIRMATION/RESET' })
  await open.store.dispatch(sendConfirmationUpdateTx(spend, true, litecoin.id, 'LTC'))
  await open.store.dispatch(signBroadcastAndSave(sender(), litecoin.id, 'LTC'))
  await settle()
}
/** The line drops before anybody is told what a payment was for. */
async function withoutRecord<Result>(run: () => Promise<Result>): Promise<Result> {
  const { fioAction } = fioOf(ann)
  ann.otherMethods.fioAction = async (name, params) => {
    if (name === 'recordObtData') throw new Error('Nobody answers')
    return await fioAction(name, params)
  }
  const result = await run()
  ann.otherMethods.fioAction = fioAction
  return result
}

test('a payment to a name tells its owner who paid; a failed record leaves the payment a success', async () => {
  const { text, fioAddress } = await resolveFioAddress(open.account.currencyConfig.fio, ' Ben@zelk', litecoin, 'LTC')
  expect([text, fioAddress]).toEqual([connected, 'ben@zelk'])
  expect(await resolveFioAddress(open.account.currencyConfig.fio, text, litecoin, 'LTC')).toEqual({ text })
  await expect(resolveFioAddress(open.account.currencyConfig.fio, 'ann@zelk', litecoin, 'LTC')).rejects.toThrow('linked')

  const pay = async (nativeAmount: string) => {
    const onDone = jest.fn()
    const spendTargets = [{ publicAddress: text, nativeAmount, otherParams: { fioAddress, isSendUsingFioAddress: true } }]
    await sendFromAnn({ spendTargets, nativeAmount, onDone, fioAddress })
    return onDone.mock.lastCall?.[1]
  }
  const { metadata, txid } = await pay('10000')
  expect(metadata).toMatchObject({ name: 'ben@zelk', notes: 'Sent from ann@zelk\nFIO Memo: Lunch\n' })
  const record = { payer_fio_address: 'ann@zelk', payee_fio_address: 'ben@zelk', content: { obt_id: txid, memo: 'Lunch' } }
  expect(await getFioObtData([ben])).toEqual([record])

  expect(await withoutRecord(() => pay('20000'))).toBeDefined()
  expect(showSystemAlert).toHaveBeenLastCalledWith('Transaction Success', expect.anything())
  expect((show.mock.lastCall![0]({} as never) as any).props).toMatchObject({ message: 'Failed to record OBT data.', warning: true })
})

const request = (amount: string, token_code: string, chain_code: string, payee_public_address: string): FioRequest => ({
  fio_request_id: 1,
  fioWalletId: ann.id,
  payee_fio_address: 'ben@zelk',
  payer_fio_address: 'ann@zelk',
  payer_fio_public_key: '',
  content: { payee_public_address, amount, token_code, chain_code, memo: '' },
  status: 'requested',
  time_stamp: '',
})
const pay = (fioRequest: FioRequest) => open.store.dispatch(payFioRequest(fioRequest))
const addressOf = async (wallet: ZelkCurrencyWallet) => (await wallet.getReceiveAddress()).publicAddress

test('a request is paid from its own chain alone, and not at all when it asks for words', async () => {
  const inLitecoin = await addressOf(litecoin)
  await expect(pay(request('a lot', 'LTC', 'LTC', inLitecoin))).rejects.toThrow('Invalid Amount')
  await expect(pay(request('-1', 'LTC', 'LTC', inLitecoin))).rejects.toThrow('Invalid Amount')
  expect(mockPayment).toBeUndefined()
  await pay(request('0.015', 'ltc', 'ltc', `litecoin:${inLitecoin}?label=carl@zelk`))
  expect(mockPayment!.guiMakeSpendInfo!.metadata).toBeUndefined() // it would name another payee than who asks
  expect(mockPayment).toMatchObject({
    selectedWalletId: litecoin.id,
    guiMakeSpendInfo: { nativeAmount: '1500000', publicAddress: inLitecoin, lockInputs: true },
  })

  mockPayment = undefined
  const inMatic = await addressOf(polygon)
  await pay(request('1', 'MATIC', 'ETH', inMatic))
  expect(mockPayment).toBeUndefined()
  await pay(request('1', 'MATIC', 'MATIC', inMatic))
  expect(mockPayment).toMatchObject({ selectedWalletId: polygon.id, selectedCurrencyCode: 'MATIC' })

  // two chains call their coin BNB
  mockPayment = undefined
  await pay(request('1', 'BNB', 'BNB', 'bnb1grpf0955h0ykzq3ar5nmum7y6gdfl6lxfn46h2'))
  expect(mockPayment).toBeUndefined()
  expect((show.mock.lastCall![0]({} as never) as any).props).toMatchObject({ title: 'No BNB Wallet' })
  await pay(request('1', 'BNB', 'BNB', inMatic))
  expect(mockPayment).toMatchObject({ selectedWalletId: smartChain.id })
})

test('a request without codes or with an endless text is listed like any other', async () => {
  const content = { payeeTokenPublicAddress: connected, amount: '9'.repeat(1e6), memo: '', maxFee: 0 }
  await fioOf(ben).fioAction('requestFunds', { payerFioAddress: 'ann@zelk', payeeFioAddress: 'ben@zelk', ...content } as never)
  const [odd] = await fetchFioRequests(open.account, ann, 'PENDING', 1)
  expect(getRequestCodes(odd)).toEqual({ chainCode: '', tokenCode: '' })
  expect(formatRequestedAmount(odd).length).toBeLessThan(20_000)
  await fioOf(ann).fioAction('rejectFundsRequest', { fioRequestId: odd.fio_request_id, payerFioAddress: 'ann@zelk' })
})

test('a request is paid once: neither again in this session, nor after another device, nor when the network was not told', async () => {
  const content = { payeeTokenPublicAddress: connected, amount: '0.01', tokenCode: 'LTC', chainCode: 'LTC', memo: '', maxFee: 0 }
  const listPending = () => fetchFioRequests(open.account, ann, 'PENDING', 1)
  async function receive() {
    await fioOf(ben).fioAction('requestFunds', { payerFioAddress: 'ann@zelk', payeeFioAddress: 'ben@zelk', ...content })
    const [{ fio_request_id: id }] = await listPending()
    await pay((await listPending())[0])
    const spend = mockPayment!.guiMakeSpendInfo!
    await spend.beforeTransaction!()
    return { id, spend }
  }
  const closed = 'already been paid, rejected or cancelled'
  const rejected = await receive()
  await fioOf(ann).fioAction('rejectFundsRequest', { fioRequestId: rejected.id, payerFioAddress: 'ann@zelk' })
  await expect(rejected.spend.beforeTransaction!()).rejects.toThrow(closed)

  const paid = await receive()
  expect(mockIsWanted()).toBe(true)
  await withoutRecord(async () => {
    await sendFromAnn(paid.spend)
    expect(mockIsWanted()).toBe(false)
    expect(await fioOf(ann).getFioRequests('PENDING', 1, 10)).toHaveLength(1)
    expect(await listPending()).toEqual([])
    await expect(paid.spend.beforeTransaction!()).rejects.toThrow(closed)
  })
  // looking at the list tells the network, once
  const { length } = await getFioObtData([ben])
  await Promise.all([listPending(), listPending()])
  await settle()
  expect(await fioOf(ann).getFioRequests('PENDING', 1, 10)).toEqual([])
  expect((await getFioObtData([ben])).slice(length)).toMatchObject([{ content: { memo: 'Lunch' } }])
})

test('a request whose payment got no answer is offered again only if nothing was paid; the same slide may be repeated', async () => {
  const content = { payeeTokenPublicAddress: connected, amount: '0.02', tokenCode: 'LTC', chainCode: 'LTC', memo: '', maxFee: 0 }
  const listPending = () => fetchFioRequests(open.account, ann, 'PENDING', 1)
  const countPayments = () => litecoin.getNumTransactions({ currencyCode: 'LTC' })
  const before = await countPayments()
  for (const isRepeated of [false, true]) {
    await fioOf(ben).fioAction('requestFunds', { payerFioAddress: 'ann@zelk', payeeFioAddress: 'ben@zelk', ...content })
    const { broadcastTx } = litecoin
    litecoin.broadcastTx = () => Promise.reject(new Error('Nobody answers'))
    await pay((await listPending())[0])
    await sendFromAnn(mockPayment!.guiMakeSpendInfo!)
    litecoin.broadcastTx = broadcastTx
    expect(await listPending()).toHaveLength(1)

    open.core.control.loseAnswer()
    await sendFromAnn(mockPayment!.guiMakeSpendInfo!)
    expect(showSystemAlert).toHaveBeenLastCalledWith('Transaction Failure', expect.anything())
    if (isRepeated) {
      await open.store.dispatch(signBroadcastAndSave(sender(), litecoin.id, 'LTC'))
      expect(showSystemAlert).toHaveBeenLastCalledWith('Transaction Success', expect.anything())
    }
    expect(await listPending()).toEqual([])
    await settle()
    expect(await fioOf(ann).getFioRequests('PENDING', 1, 10)).toEqual([])
  }
  expect(await countPayments()).toBe(before + 2)
})

test('what stops the payment of a request after a logout is told after the next login', async () => {
  await pay(request('0.01', 'LTC', 'LTC', connected))
  open.store.dispatch({ type: 'LOGOUT', data: {} })
  open.core.control.cut()
  await expect(mockPayment!.guiMakeSpendInfo!.beforeTransaction!()).rejects.toThrow('FIO fee')
  expect(show).not.toHaveBeenCalled()
  tellAfterLogin(open.account)
  expect(show).toHaveBeenCalledTimes(1)
})
