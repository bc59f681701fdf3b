import { updateExchangeRates } from './updateExchangeRates'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { getYesterdayDateRoundDownHour } from '../../helpers/dates'
import { makeStore } from '../../state/makeStore'

jest.mock('../../helpers/servers', () => ({ servers: { rateHistory: 'https://rates.test' } }))

const hour = getYesterdayDateRoundDownHour()
const convertCurrency = jest.fn(async (from: string, to: string): Promise<number> =>
  from === 'GONE' ? Promise.reject(new Error('No rate')) : to === 'iso:EUR' ? 0.5 : 4,
)
const answers: Record<string, string> = { BTC: '{"exchangeRate":"0.29"}', ETH: '{}', 'A&B': '<html>' }
const fetch = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
  const pair = new URL(String(address)).searchParams.get('currency_pair') ?? ''
  return new Response(answers[pair.replace('_USD', '')])
})

const makeWallet = (currencyCode: string, fiatCurrencyCode: string, tokens = {}) => ({
  id: currencyCode,
  currencyInfo: { currencyCode, denominations: [], metaTokens: [] },
  fiatCurrencyCode,
  balances: { [currencyCode]: '0', ...tokens },
})

function logIn(...wallets: Array<ReturnType<typeof makeWallet>>) {
  const store = makeStore()
  const account = { id: 'a', currencyConfig: {}, currencyWallets: { ...wallets }, rateCache: { convertCurrency } }
  store.dispatch({ type: 'LOGIN', data: account as unknown as ZelkAccount })
  return store
}

beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  fetch.mockClear()
})

test('every rate has both directions, and what nobody knows counts as 0', async () => {
  const store = logIn(makeWallet('BTC', 'iso:EUR'), makeWallet('ETH', 'iso:USD', { 'A&B': '1', GONE: '1' }))
  await store.dispatch(updateExchangeRates())
  expect(store.getState().exchangeRates).toEqual({
    'BTC_iso:EUR': '0.500000000000000000',
    'iso:EUR_BTC': '2',
    'BTC_iso:USD': '4.000000000000000000',
    'iso:USD_BTC': '0.25',
    'ETH_iso:USD': '4.000000000000000000',
    'iso:USD_ETH': '0.25',
    'A&B_iso:USD': '4.000000000000000000',
    'iso:USD_A&B': '0.25',
    'GONE_iso:USD': '0',
    'iso:USD_GONE': '0',
    'iso:USD_iso:EUR': '0.500000000000000000',
    'iso:EUR_iso:USD': '2',
    [`BTC_iso:USD_${hour}`]: '0.290000000000000000', // 0.28999… would take a cent off a hundred coins
    [`iso:USD_BTC_${hour}`]: '3.448275862068965517',
    ...Object.fromEntries(['ETH', 'A&B', 'GONE'].flatMap((code) => [`${code}_iso:USD_${hour}`, `iso:USD_${code}_${hour}`].map((key) => [key, '0']))),
  })

  // The server is asked again only for what it didn't know.
  fetch.mockClear()
  await store.dispatch(updateExchangeRates())
  expect(fetch.mock.calls.map(([address]) => new URL(String(address)).searchParams.get('currency_pair'))).toEqual(['ETH_USD', 'A&B_USD', 'GONE_USD'])
})

test('an older table never replaces a newer one', async () => {
  const store = logIn(makeWallet('BTC', 'iso:USD'))
  let answerFirst = (rate: number) => {}
  convertCurrency.mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)))
  const first = store.dispatch(updateExchangeRates())
  await store.dispatch(updateExchangeRates())
  answerFirst(1)
  await first
  expect(store.getState().exchangeRates['BTC_iso:USD']).toBe('4.000000000000000000')
})

test('a slow server holds up no current rate, and a late answer reaches no other session', async () => {
  let answer = (response: Response) => {}
  fetch.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  const store = logIn(makeWallet('LTC', 'iso:USD'))
  const update = store.dispatch(updateExchangeRates())
  await new Promise((resolve) => setTimeout(resolve))
  expect(store.getState().exchangeRates['LTC_iso:USD']).toBe('4.000000000000000000')

  store.dispatch({ type: 'LOGOUT', data: {} })
  answer(new Response('{"exchangeRate":3}'))
  await update
  expect(store.getState().exchangeRates).toEqual({})
})
