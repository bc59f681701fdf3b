import {
  formatNumber,
  formatNumberInput,
  formatToNativeNumber,
  isValidInput,
  prettifyNumber,
  readPastedNumber,
  setIntlLocale,
  showTypedNumber,
  truncateDecimals,
  truncateDecimalsPeriod,
} from './numberFormat'
import { readTypedNumber } from '../../ui-kit/readTypedNumber'

const american = { localeIdentifier: 'en-US', decimalSeparator: '.', groupingSeparator: ',' }
const german = { localeIdentifier: 'de-DE', decimalSeparator: ',', groupingSeparator: '.' }
beforeEach(() => setIntlLocale(american))

test.each([
  ['1234567.89', undefined, '1,234,567.89'],
  ['1234.5', { toFixed: 2 }, '1,234.50'],
  ['0.123456789012345678', undefined, '0.123456789012345678'],
  ['123456789.999999999999999999', { toFixed: 2 }, '123,456,789.99'],
  [987, undefined, '987'],
  [0.00000012, undefined, '0.00000012'],
  ['123456', undefined, '123,456'],
  ['-123456', undefined, '-123,456'],
  [0, { toFixed: 2 }, '0.00'],
  ['1234567.8', { noGrouping: true }, '1234567.8'],
])('formats %s with %j', (value, options, expected) => {
  expect(formatNumber(value, options)).toBe(expected)
})

test.each([
  ['1234.', '1,234.', '1.234,'],
  ['7,', '7.', '7,'],
  ['1.50', '1.50', '1,50'],
  ['0.000', '0.000', '0,000'],
  ['1.', '1.', '1,'],
])('keeps the typed text %s', (text, inAmerican, inGerman) => {
  expect(formatNumberInput(text)).toBe(inAmerican)
  setIntlLocale(german)
  expect(formatNumberInput(text)).toBe(inGerman)
})

// what each device writes, what its keyboard types, and which pasted texts could be thousands there
test.each([
  ['en-US', '.', ',', '1,902.46', '1902.46', '1,902', '1.902'],
  ['de-DE', ',', '.', '1.902,46', '1902,46', '1.902', '1,902'],
  ['de-CH', '.', '’', '1’902.46', '1902.46', undefined, '1.902'],
  ['fr-FR', ',', '\u202f', '1\u202f902,46', '1902,46', undefined, '1,902'],
  ['fa-IR', '٫', '٬', '1٬902٫46', '۱۹۰۲٫۴۶', undefined, '۱٫۹۰۲'],
  ['ar-EG', '٫', '٬', '1٬902٫46', '١٩٠٢٫٤٦', undefined, '١٫٩٠٢'],
])('writes and reads numbers as %s does', (localeIdentifier, decimalSeparator, groupingSeparator, written, typed, thousands, pasted) => {
  setIntlLocale({ localeIdentifier, decimalSeparator, groupingSeparator })
  expect(formatNumber('1902.46')).toBe(written)
  expect(formatToNativeNumber(written)).toBe('1902.46')
  expect(readTypedNumber(typed)).toBe('1902.46')
  expect(readTypedNumber(showTypedNumber('1902.46'))).toBe('1902.46')
  expect(readPastedNumber(`${written} BTC`)).toBe('1902.46')
  if (thousands != null) expect(readPastedNumber(thousands)).toBeUndefined()
  const texts = [pasted, '0.125', '0,125 BTC', '1234.567', '1234567', 'Fr. 50', '$.50']
  expect(texts.map(readPastedNumber)).toEqual(['1.902', '0.125', '0.125', '1234.567', '1234567', '50', '.50'])
  const refused = ['1,23,4.5', '1.234,5.6', '.', '', 'BTC', '1.5e-7', '1E5', '2 BTC, 3 ETH', '5 20']
  expect(refused.filter((text) => readPastedNumber(text) != null)).toEqual([])
})

test('reads what it has written, and tells what is no number', () => {
  expect(['1,234,567.8', '1,234.', '7,', '0.50', '', '-1,000'].map(formatToNativeNumber)).toEqual(['1234567.8', '1234.', '7.', '0.50', '', '-1000'])
  const texts = ['1,234.5', '1.234,5', '.', ',', '', '7,', '1.2.3', 'BTC']
  expect(texts.filter(isValidInput)).toEqual(['1,234.5', '1.234,5', '.', '', '7,'])
  setIntlLocale(german)
  expect(['1.234.567,8', '1.234,', '7.'].map(formatToNativeNumber)).toEqual(['1234567.8', '1234.', '7.'])
  expect(texts.filter(isValidInput)).toEqual(['1,234.5', '1.234,5', ',', '', '7,', '1.2.3'])
})

test('drops leading zeros', () => {
  expect(['000', '007.5', '.5', '0.5', ''].map(prettifyNumber)).toEqual(['0', '7.5', '0.5', '0.5', '0'])
})

test('cuts at the point or at the separator of the device', () => {
  expect(truncateDecimalsPeriod('9.87654', 2)).toBe('9.87')
  expect(truncateDecimalsPeriod('1.5', 0)).toBe('1.')
  expect([truncateDecimalsPeriod('', 2), truncateDecimalsPeriod('', 2, true)]).toEqual(['0', ''])
  setIntlLocale(german)
  expect([truncateDecimals('0,987', 2), truncateDecimals('0.987', 2)]).toEqual(['0,98', '0.987'])
})

test('takes all three defaults when the device leaves one out', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation()
  setIntlLocale({ ...german, groupingSeparator: '' })
  expect(formatNumber('1234.5')).toBe('1,234.5')
  expect(warn).toHaveBeenCalledTimes(1)
})
