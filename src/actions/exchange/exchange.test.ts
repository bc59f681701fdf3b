import { exchangeMax } from './exchangeMax'
import { exchangeTimerExpired, getQuoteForTransaction } from './quotes'
import { selectWalletForExchange } from './selectWalletForExchange'
import { shiftCryptoCurrency } from './shiftCryptoCurrency'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { EXCHANGE_QUOTE_PROCESSING_SCENE, EXCHANGE_QUOTE_SCENE, EXCHANGE_SCENE, EXCHANGE_SUCCESS_SCENE, SEND } from '../../navigation/sceneKeys'
import type { GuiSwapInfo } from '../../state/types/exchange'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'

/** The open scenes, the last one in front. */
let mockScenes: Array<{ name: string; params?: any }> = []
jest.mock('../../navigation/Actions', () => {
  const findScene = (name: string) => {
    const scene = mockScenes.findLast((other) => other.name === name)
    const takePlace = (next: string, params?: object) => {
      const index = mockScenes.indexOf(scene!)
      if (index !== -1) mockScenes.splice(index, 1, { name: next, params })
    }
    return (
      scene && {
        isInFront: () => mockScenes.at(-1) === scene,
        close: () => (mockScenes = mockScenes.filter((other) => other !== scene)),
        giveWay: takePlace,
        replace: takePlace,
      }
    )
  }
  return { findScene, Actions: { push: (name: string, params?: object) => mockScenes.push({ name, params }) } }
})

let open: TestAccount
let [bitcoin, ether]: ZelkCurrencyWallet[] = []
const form = () => open.store.getState().cryptoExchange
const names = () => mockScenes.map(({ name }) => name)
const getInfo = (): GuiSwapInfo => mockScenes.at(-1)!.params.swapInfo
const ask = (primaryNativeAmount = '200000') => open.store.dispatch(getQuoteForTransaction({ whichWallet: 'from', primaryNativeAmount }, () => {}))

beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockReturnValue()
  open = await openTestAccount()
  bitcoin = open.walletOf('bitcoin')
  ether = open.walletOf('ethereum')
  await Promise.all([startWallet(bitcoin), startWallet(ether)])
})
beforeEach(() => {
  mockScenes = [{ name: EXCHANGE_SCENE }]
  open.store.dispatch({ type: 'SHIFT_COMPLETE' })
  open.store.dispatch(selectWalletForExchange(bitcoin.id, undefined, 'from'))
  open.store.dispatch(selectWalletForExchange(ether.id, undefined, 'to'))
})
afterEach(() => open.core.control.delay(0))
afterAll(() => open.core.close())

test('a quote leads to one exchange, which takes its place', async () => {
  await ask()
  expect(names()).toEqual([EXCHANGE_SCENE, EXCHANGE_QUOTE_SCENE])
  const info = getInfo()
  expect(form().toNativeAmount).toBe(info.quote.toNativeAmount)
  const approve = jest.spyOn(info.quote, 'approve')
  const onApprove = jest.fn()
  await Promise.all([1, 2].map(() => open.store.dispatch(shiftCryptoCurrency(info, onApprove))))
  expect([approve, onApprove].map((call) => call.mock.calls.length)).toEqual([1, 1])
  expect(names()).toEqual([EXCHANGE_SCENE, EXCHANGE_SUCCESS_SCENE])
  expect(form().fromWalletId).toBeNull()
  const [saved] = await bitcoin.getTransactions({ currencyCode: 'BTC', startEntries: 1 })
  expect(saved.metadata).toMatchObject({ name: 'ChangeNOW', category: 'exchange:BTC to ETH' })
})

test('a refused approval leaves the quote; an expired quote is renewed in place of being paid', async () => {
  await ask()
  const info = getInfo()
  open.core.control.failApproval()
  await open.store.dispatch(shiftCryptoCurrency(info, () => {}))
  expect([names(), form().shiftPendingTransaction]).toEqual([[EXCHANGE_SCENE, EXCHANGE_QUOTE_SCENE], false])
  const expired = { ...info, quote: { ...info.quote, approve: jest.fn(), expirationDate: new Date(0) } }
  await open.store.dispatch(shiftCryptoCurrency(expired, () => {}))
  expect(expired.quote.approve).not.toHaveBeenCalled()
  expect(names()).toEqual([EXCHANGE_SCENE, EXCHANGE_QUOTE_SCENE])
  expect(getInfo()).not.toBe(info)
})

test('a late quote opens where the user is, but never over a payment, and only the newest counts', async () => {
  open.core.control.delay(20)
  const first = ask()
  mockScenes = [{ name: EXCHANGE_SCENE }]
  await first
  expect(names()).toEqual([EXCHANGE_SCENE, EXCHANGE_QUOTE_SCENE])

  const second = ask()
  mockScenes.push({ name: SEND })
  await second
  expect(names()).toEqual([EXCHANGE_SCENE, EXCHANGE_QUOTE_SCENE, SEND])

  mockScenes = [{ name: EXCHANGE_SCENE }]
  await Promise.all([ask('300000'), ask('400000')])
  expect(names().filter((name) => name === EXCHANGE_QUOTE_SCENE)).toHaveLength(1)
  expect(names()).not.toContain(EXCHANGE_QUOTE_PROCESSING_SCENE)
  const info = getInfo()
  expect(info.request.nativeAmount).toBe('400000')
  mockScenes.push({ name: SEND })
  await open.store.dispatch(exchangeTimerExpired(info, () => {}))
  expect(names()).toHaveLength(3)
})

test('tells the form why there is no quote', async () => {
  const cases: Array<[string, object]> = [
    ['10', { genericShapeShiftError: expect.stringContaining('below the min limit of 0.000') }],
    ['100000000000', { genericShapeShiftError: expect.stringContaining('above the max limit') }],
    ['900000000', { insufficientError: true }],
  ]
  for (const [amount, state] of cases) {
    await ask(amount)
    expect([names(), form()]).toEqual([[EXCHANGE_SCENE], expect.objectContaining(state)])
  }
})

test('a Max counts only for the wallet it was asked for', async () => {
  await open.store.dispatch(exchangeMax())
  const max = form().fromNativeAmount
  expect(BigInt(max)).toBeGreaterThan(0n)
  const late = open.store.dispatch(exchangeMax())
  open.store.dispatch(selectWalletForExchange(ether.id, undefined, 'from'))
  await late
  expect(form()).toMatchObject({ fromNativeAmount: '0', calculatingMax: false })
})
