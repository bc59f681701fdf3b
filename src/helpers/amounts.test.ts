import {
  convertNativeToDenomination,
  decimalOrZero,
  decimalPlacesToDenomination,
  denominationToDecimalPlaces,
  isNotEmptyNumber,
  isValidInput,
  maxPrimaryCurrencyConversionDecimals,
  precisionAdjust,
  roundedFee,
  truncateDecimals,
  zeroString,
} from './amounts'
import { getCryptoAmount } from './getCryptoAmount'
import { hexToDecimal, isHex, removeHexPrefix } from './hex'
import type { GuiWallet } from '../state/types/wallets'

const satoshi = '100000000'
const wei = '1000000000000000000'
const ether = '123456789.123456789012345678'

test.each([
  ['native to whole coins', convertNativeToDenomination(wei)('123456789123456789012345678'), ether],
  ['cut behind 18 places', truncateDecimals(ether, 18), ether],
  ['shown to 18 places', decimalOrZero('0.000000000000000001', 18), '0.000000000000000001'],
  ['fee rounded in its last place', roundedFee('1', 2, wei), '0.000000000000000001 '],
  ['hexadecimal amount', hexToDecimal('0x661efdf2e3b19f7564f34e'), '123456789123456789012345678'],
])('keeps 18 decimals: %s', (_name, result, expected) => {
  expect(result).toBe(expected)
})

test.each([
  [truncateDecimals('12', 2), '12'],
  [truncateDecimals('1.23456789', 0), '1'],
  [truncateDecimals('0.1'), '0.1'],
  [truncateDecimals('1.999', 2), '1.99'],
  [truncateDecimals(''), '0'],
  [truncateDecimals('', 2, true), ''],
  [decimalOrZero('0.0000004', 6), '0'],
  [decimalOrZero('0.120', 6), '0.12'],
  [decimalOrZero('12.3400', 6), '12.3400'],
])('cuts for display: %s', (result, expected) => {
  expect(result).toBe(expected)
})

test.each([
  ['23456', '0.00024 '],
  ['23000', '0.00023 '],
  ['234567000', '2.35 '],
  ['', ''],
])('a fee of %s is never shown as less: "%s"', (fee, expected) => {
  expect(roundedFee(fee, 2, satoshi)).toBe(expected)
})

test.each([
  [satoshi, 50000, 0],
  [satoshi, '5000', 1],
  [satoshi, 1000, 1],
  [satoshi, 500, 2],
  [satoshi, 0.5, 5],
  [wei, 4000, 11],
])('with multiplier %s and rate %s, %i places are worth nothing', (primaryExchangeMultiplier, exchangeSecondaryToPrimaryRatio, expected) => {
  expect(precisionAdjust({ primaryExchangeMultiplier, secondaryExchangeMultiplier: '100', exchangeSecondaryToPrimaryRatio })).toBe(expected)
})
test('no place matters without a value', () => {
  const adjustment = precisionAdjust({ primaryExchangeMultiplier: satoshi, secondaryExchangeMultiplier: '100', exchangeSecondaryToPrimaryRatio: 0 })
  expect(maxPrimaryCurrencyConversionDecimals(8, adjustment)).toBe(0)
})

test('writes a balance to the places that matter', () => {
  const bitcoin = { name: 'BTC', multiplier: satoshi, symbol: '₿' }
  const dollar = { name: 'USD', multiplier: '100', symbol: '$' }
  const wallet = { currencyCode: 'BTC' } as GuiWallet
  const show = (balance: string, rate?: string) => getCryptoAmount(balance, bitcoin, bitcoin, dollar, rate, wallet)
  expect([show('123456789012'), show('123456789012', '5000'), show('12', '5000'), show('0')]).toEqual([
    '₿ 1,234.567890',
    '₿ 1,234.5678901',
    '₿ 0.0000001',
    '₿ 0',
  ])
  expect(() => show('0x1.5')).toThrow('base16 float values: GuiWallet currency code - BTC, balance - 0x1.5, demonination multiplier: 100000000')
  expect(() => show('abc')).toThrow('Error: Not a number')
})

test('tells zeros, numbers and hexadecimal texts', () => {
  expect([undefined, 0, '', '0', '0.000', '0.01', '100'].map(zeroString)).toEqual([true, true, true, true, true, false, false])
  expect(['.', '', ' 12 ', '-1.5', '1e3', '1,5', '1.2.3', 'a'].map(isValidInput)).toEqual([true, true, true, true, true, false, false, false])
  expect(['', null, '1.5'].map(isNotEmptyNumber)).toEqual([false, false, true])
  expect([hexToDecimal('1f'), isHex('0aF'), isHex(''), isHex('0x1'), removeHexPrefix('ff0xee')]).toEqual(['31', true, false, false, 'ffee'])
})

test('turns multipliers into places and back', () => {
  expect([denominationToDecimalPlaces(wei), decimalPlacesToDenomination('8'), decimalPlacesToDenomination('0')]).toEqual(['18', satoshi, '1'])
})
