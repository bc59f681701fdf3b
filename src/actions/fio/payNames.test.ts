import { payFioRequest } from './payFioRequest'
import type { FioWalletMethods } from '../../../core-shim/types/otherMethods'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showSystemAlert } from '../../../platform/systemAlert'
import { settle, startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { resolveFioAddress } from '../../helpers/fio/fioNames'
import { getFioObtData } from '../../helpers/fio/fioRecords'
import type { SendSceneParams } from '../../navigation/sceneParams'
import type { FioRequest } from '../../state/types/fio'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'
import { sendConfirmationUpdateTx } from '../send/sendConfirmationUpdateTx'
import { sendWithRecord } from '../send/sendWithRecord'
import { updateWalletsRequest } from '../wallets/updateWalletsRequest'

let mockPayment: SendSceneParams | undefined
jest.mock('../send/openPayment', () => ({ openPayment: (params: SendSceneParams) => async () => void (mockPayment = params) }))
jest.mock('../../navigation/Actions', () => ({ Actions: { push: () => {} }, findScene: () => undefined, holdScene: () => ({ isInFront: () => true }) }))
jest.mock('../../../platform/systemAlert', () => ({ showSystemAlert: jest.fn(async () => {}) }))

let open: TestAccount
let [ann, ben, litecoin, polygon]: ZelkCurrencyWallet[] = []
const connected = 'ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9'
const show = jest.spyOn(OverlayHost, 'show')
const fioOf = (wallet: ZelkCurrencyWallet) => wallet.otherMethods as FioWalletMethods

beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockReturnValue()
  open = await openTestAccount()
  const wallets: ZelkCurrencyWallet[] = []
  for (const pluginId of ['fio', 'fio', 'litecoin', 'polygon']) {
    const wallet = await open.account.createCurrencyWallet(`wallet:${pluginId}`, { name: pluginId, fiatCurrencyCode: 'iso:USD' })
    await startWallet(wallet)
    wallets.push(wallet)
  }
  ;[ann, ben, litecoin, polygon] = wallets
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

test('a payment to a name tells its owner who paid; a failed record leaves the payment a success', async () => {
  const { text, fioAddress } = await resolveFioAddress(open.account.currencyConfig.fio, ' Ben@zelk', litecoin, 'LTC')
  expect([text, fioAddress]).toEqual([connected, 'ben@zelk'])
  expect(await resolveFioAddress(open.account.currencyConfig.fio, text, litecoin, 'LTC')).toEqual({ text })
  await expect(resolveFioAddress(open.account.currencyConfig.fio, 'ann@zelk', litecoin, 'LTC')).rejects.toThrow('linked')

  const sender = { fioAddress: 'ann@zelk', fioWallet: ann, fioError: '', memo: 'Lunch', memoError: '' }
  const pay = async (nativeAmount: string) => {
    const onDone = jest.fn()
    const spendTargets = [{ publicAddress: text, nativeAmount, otherParams: { fioAddress, isSendUsingFioAddress: true } }]
    await open.store.dispatch(sendConfirmationUpdateTx({ spendTargets, nativeAmount, onDone, fioAddress }, true, litecoin.id, 'LTC'))
    await open.store.dispatch(sendWithRecord(sender, litecoin.id, 'LTC'))
    await settle()
    return onDone.mock.lastCall?.[1]
  }
  const { metadata, txid } = await pay('10000')
  expect(metadata).toMatchObject({ name: 'ben@zelk', notes: 'Sent from ann@zelk\nFIO Memo: Lunch\n' })
  const record = { payer_fio_address: 'ann@zelk', payee_fio_address: 'ben@zelk', content: { obt_id: txid, memo: 'Lunch' } }
  expect(await getFioObtData([ben])).toEqual([record])

  const { fioAction } = fioOf(ann)
  ann.otherMethods.fioAction = async (name, params) => {
    if (name === 'recordObtData') throw new Error('Nobody answers')
    return await fioAction(name, params)
  }
  expect(await pay('20000')).toBeDefined()
  ann.otherMethods.fioAction = fioAction
  expect(showSystemAlert).toHaveBeenLastCalledWith('Transaction Success', expect.anything())
  expect((show.mock.lastCall![0]({} as never) as any).props).toMatchObject({ message: 'Failed to record OBT data.', warning: true })
})

test('a request is paid from its own chain alone, and not at all when it asks for words', async () => {
  const request = (amount: string, token_code: string, chain_code: string): FioRequest => ({
    fio_request_id: 1,
    fioWalletId: ann.id,
    payee_fio_address: 'ben@zelk',
    payer_fio_address: 'ann@zelk',
    payer_fio_public_key: '',
    content: { payee_public_address: address, amount, token_code, chain_code, memo: '' },
    status: 'requested',
    time_stamp: '',
  })
  let address = (await litecoin.getReceiveAddress()).publicAddress
  const pay = (fioRequest: FioRequest) => open.store.dispatch(payFioRequest(fioRequest, () => {}))
  await expect(pay(request('a lot', 'LTC', 'LTC'))).rejects.toThrow('Invalid Amount')
  await expect(pay(request('-1', 'LTC', 'LTC'))).rejects.toThrow('Invalid Amount')
  expect(mockPayment).toBeUndefined()
  await pay(request('0.015', 'ltc', 'ltc'))
  expect(mockPayment).toMatchObject({ selectedWalletId: litecoin.id, guiMakeSpendInfo: { nativeAmount: '1500000', publicAddress: address, lockInputs: true } })

  mockPayment = undefined
  address = (await polygon.getReceiveAddress()).publicAddress
  show.mockResolvedValueOnce('ok')
  await pay(request('1', 'MATIC', 'ETH'))
  expect(mockPayment).toBeUndefined()
  await pay(request('1', 'MATIC', 'MATIC'))
  expect(mockPayment).toMatchObject({ selectedWalletId: polygon.id, selectedCurrencyCode: 'MATIC' })
})
