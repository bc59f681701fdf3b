import { makeRateCache } from './makeRateCache'
import { usdPriceAt } from './usdPriceAt'
import { FIAT_CODES_SYMBOLS } from '../../src/helpers/fiatSymbols'
import { currencyPlugins } from '../currencies/plugins'

const day = 24 * 60 * 60 * 1000
const start = Date.UTC(2024, 0)
let now = start
let isPaused = false
const open = () => makeRateCache({ now: () => now, isPaused: () => isPaused, onError: () => {} })

test('all money and every coin of the main networks has a price', () => {
  const fiats = Object.keys(FIAT_CODES_SYMBOLS).map((code) => `iso:${code}`)
  const coins = Object.values(currencyPlugins).flatMap(({ currencyInfo }) => [currencyInfo, ...currencyInfo.metaTokens].map(({ currencyCode }) => currencyCode))
  expect([...fiats, ...coins].filter((code) => !(usdPriceAt(code, start) > 0))).toEqual(['TESTBTC'])
})

test('converts there and back; codes that nobody trades are worth nothing', async () => {
  const { convertCurrency } = open()
  const price = await convertCurrency('BTC', 'iso:EUR')
  expect(price).toBeGreaterThan(10_000)
  expect(await convertCurrency('iso:EUR', 'BTC', price * 2)).toBeCloseTo(2)
  expect(await Promise.all([convertCurrency('FIO:LOCKED', 'iso:USD'), convertCurrency('BTC', 'iso:XXX'), convertCurrency('BTC', 'iso:USD', 0)])).toEqual([
    0, 0, 0,
  ])
})

test('prices drift slowly, the same on every device', () => {
  for (let hour = 0; hour < 240; hour++) {
    const time = start + (hour * day) / 24
    const change = usdPriceAt('BTC', time) / usdPriceAt('BTC', time - day) - 1
    expect(Math.abs(change)).toBeLessThan(0.1)
    expect(change).not.toBe(0)
  }
  expect(usdPriceAt('BTC', start)).toBe(usdPriceAt('BTC', start + 59_000))
})

test('listeners hear of new rates; asking for one is no news', async () => {
  jest.useFakeTimers()
  const rates = open()
  const heard = jest.fn()
  const stop = rates.on('update', heard)
  await rates.convertCurrency('BTC', 'iso:USD')
  expect(heard).toHaveBeenCalledTimes(0)
  jest.advanceTimersByTime(60_000)
  expect(heard).toHaveBeenCalledTimes(1)
  isPaused = true
  jest.advanceTimersByTime(60_000)
  isPaused = false
  stop()
  expect(jest.getTimerCount()).toBe(0)
  rates.on('update', heard)
  rates.close()
  expect([jest.getTimerCount(), heard.mock.calls.length]).toEqual([0, 1])
})
