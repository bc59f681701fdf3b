import { displayFiatAmount, fixFiatCurrencyCode, formatFiat, formatFiatString, getDenomFromIsoCode, getSupportedFiats } from './fiat'

test.each([
  [undefined, '0.00'],
  [0, '0.00'],
  [NaN, '0.00'],
  [-3.456, '3.46'],
  [345.5, '345.50'],
  [1234.5, '1234.50'],
  [0.125, '0.13'],
  [1.005, '1.00'],
])('writes %s as %s', (amount, expected) => {
  expect(displayFiatAmount(amount)).toBe(expected)
})

test('groups and adds places on request', () => {
  expect(['4.9998', 1234.5, '0'].map(formatFiat)).toEqual(['5.00', '1,234.50', '0.00'])
  expect(displayFiatAmount(1234.5, 2, false)).toBe('1,234.50')
  expect([displayFiatAmount(0, 4), displayFiatAmount(0.1234567, 4)]).toEqual(['0.0000', '0.1235'])
})

test.each([
  ['0.15', '0.15'],
  ['0,0567', '0.057'],
  ['0.0123', '0.012'],
  ['0.0012345', '0.0012'],
  ['0.00012345', '0.00012'],
  ['12.3456', '12.35'],
])('shows something of %s: %s', (fiatAmount, expected) => {
  expect(formatFiatString({ fiatAmount, autoPrecision: true })).toBe(expected)
})

test('names fiat currencies', () => {
  expect(['USD', 'iso:USD', 'BTC', 'ETH'].map(fixFiatCurrencyCode)).toEqual(['iso:USD', 'iso:USD', 'BTC', 'ETH'])
  expect(getDenomFromIsoCode('EUR')).toEqual({ name: 'EUR', symbol: '€', multiplier: '100' })
  expect(getDenomFromIsoCode('BTC')).toEqual({ name: '', symbol: '', multiplier: '0' })
  expect(getDenomFromIsoCode('EUR')).toBe(getDenomFromIsoCode('EUR'))
})

test('puts the first fiat on top, once', () => {
  const fiats = getSupportedFiats('EUR')
  expect(fiats[0]).toEqual({ label: 'EUR - €', value: 'EUR' })
  expect(fiats.filter(({ value }) => value === 'EUR')).toHaveLength(1)
  expect(getSupportedFiats('XYZ')).toEqual(getSupportedFiats())
})
