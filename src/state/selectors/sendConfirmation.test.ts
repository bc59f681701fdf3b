import type { ZelkSpendTarget } from '../../../core-shim/types/transaction'
import type { Action } from '../Action'
import type { RootState } from '../rootReducer'
import { rootReducer } from '../rootReducer'
import { getAmountRequired, getAuthRequired, getSpendInfo, getSpendInfoWithoutState, getTransaction } from './sendConfirmation'
import { initialState } from '../scenes/sendConfirmation'

const run = (actions: Action[], state?: RootState) => actions.reduce(rootReducer, state as RootState)

const limit = (amount: number, isoFiatCurrencyCode = 'iso:USD', isEnabled = true): Action => ({
  type: 'SPENDING_LIMITS/NEW_SPENDING_LIMITS',
  data: { spendingLimits: { transaction: { isEnabled, amount, isoFiatCurrencyCode } } },
})
const currencyInfo = {
  pluginId: 'ethereum',
  currencyCode: 'ETH',
  denominations: [{ name: 'ETH', multiplier: '1000000000000000000' }],
  metaTokens: [{ currencyCode: 'DAI', denominations: [{ name: 'DAI', multiplier: '1' }] }],
}
const start: Action[] = [
  { type: 'LOGIN', data: { currencyConfig: { ethereum: { currencyInfo } }, currencyWallets: { a: { currencyInfo } } } as never },
  { type: 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES', data: { exchangeRates: { 'ETH_iso:USD': '2000' } } },
]
const targets = (...amounts: Array<string | undefined>): ZelkSpendTarget[] => amounts.map((nativeAmount) => ({ nativeAmount }))
const ether = (thousandths: number) => `${thousandths}000000000000000`

test.each([
  ['below the limit', 'none', limit(100), 'ETH', targets('49997000000000000')],
  ['that shows as the limit', 'pin', limit(100), 'ETH', targets('49998000000000000')],
  ['at the limit', 'pin', limit(100), 'ETH', targets(ether(50))],
  ['at the limit in several parts', 'pin', limit(100), 'ETH', targets('', ether(20), ether(30))],
  ['without an amount yet', 'none', limit(0), 'ETH', targets('', '')],
  ['without a rate', 'none', limit(1), 'DAI', targets('1000')],
  ['without a rate, from nothing up', 'pin', limit(0), 'DAI', targets('1000')],
  ['in another fiat than the limit', 'pin', limit(10_000, 'iso:JPY'), 'ETH', targets('1')],
  ['while the limit is off', 'none', limit(0, 'iso:USD', false), undefined, []],
])('a spend %s asks for: %s', (_, expected, action, currencyCode, spendTargets) => {
  expect(getAuthRequired(run([...start, action]), { currencyCode, spendTargets }, 'a')).toBe(expected)
})

test('a limit in a fiat without a rate is never out of reach', () => {
  const [fiat, currencyCode] = ['VES', 'ETH']
  const actions: Action[] = [
    ...start,
    { type: 'UI/SETTINGS/SET_DEFAULT_FIAT', data: { defaultFiat: fiat } },
    { type: 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES', data: { exchangeRates: { 'iso:USD_iso:VES': '0' } } },
    limit(100, 'iso:VES'),
  ]
  expect(getAuthRequired(run(actions), { currencyCode, spendTargets: targets('1') }, 'a')).toBe('pin')
})

test.each([
  ['ETH', []],
  ['ETH', targets(undefined)],
  [undefined, targets('1')],
])('refuses an unfinished spend of %s to %j', (currencyCode, spendTargets) => {
  expect(() => getAuthRequired(run([...start, limit(5)]), { currencyCode, spendTargets }, 'a')).toThrow('Invalid Spend Request')
})

test("builds the core's request from the edited spend", () => {
  const target = { publicAddress: 'bob', nativeAmount: '5', otherParams: { fioAddress: 'bob@zelk', uniqueIdentifier: 'memo' } }
  const state = run([
    { type: 'UI/SEND_CONFIRMATION/NEW_SPEND_INFO', data: { spendInfo: { spendTargets: [target], metadata: { name: 'Bob' } }, authRequired: 'none' } },
  ])
  expect(getTransaction(state).blockHeight).toBe(-1)
  expect(getSpendInfo(state, { nativeAmount: '6', metadata: { notes: 'Lunch' }, customNetworkFee: { satPerByte: 9 } }, 'BTC')).toEqual({
    currencyCode: 'BTC',
    spendTargets: [{ ...target, nativeAmount: '6' }],
    metadata: { name: 'Bob', notes: 'Lunch', category: '', amountFiat: 0, bizId: 0 },
    networkFeeOption: 'standard',
    customNetworkFee: { satPerByte: 9 },
    otherParams: {},
  })

  const withoutMemo = { uniqueIdentifier: '' }
  expect(getSpendInfo(state, withoutMemo).spendTargets[0].otherParams?.uniqueIdentifier).toBe('')
  expect(getSpendInfoWithoutState(withoutMemo, state.ui.scenes.sendConfirmation).spendTargets[0].otherParams?.uniqueIdentifier).toBe('memo')
  expect(getSpendInfo(run(start), {}).spendTargets).toEqual([{ nativeAmount: '', publicAddress: '', otherParams: { uniqueIdentifier: '' } }])
  expect(getSpendInfoWithoutState({ spendTargets: [target] }, initialState).spendTargets).toEqual([target])
})

test('actions of a plug-in need no amount', () => {
  const action = { name: 'transferFioDomain', params: { fioDomain: 'zelk', maxFee: 1 } } as const
  expect(getAmountRequired({ spendTargets: [], otherParams: { action } })).toBe(false)
  expect(getAmountRequired({ spendTargets: [] })).toBe(true)
})
