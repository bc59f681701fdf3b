import { abs, add, compare, div, eq, gt, gte, log10, lt, lte, mul, round, sub, sum, toFixed } from './arithmetic'

const wei = '123456789012345678901234567890'

test.each([
  ['18 places survive a sum', add('0.000000000000000001', '1000000000'), '1000000000.000000000000000001'],
  ['no floating-point error', add('0.1', '0.2'), '0.3'],
  ['hexadecimal operand', add('0xDE0B6B3A7640000', '0'), '1000000000000000000'],
  ['negative hexadecimal operand', add('-0x10', '1'), '-15'],
  ['exponents of very small rates', mul('5e-7', '1E3'), '0.0005'],
  ['idle zeros go', add('1.500', '0.500'), '2'],
  ['many at once', sum(['0.5', '-2', '0.000000000000000001']), '-1.499999999999999999'],
  ['nothing at all', sum([]), '0'],
  ['below zero', sub('1', '1.000000000000000001'), '-0.000000000000000001'],
  ['no negative zero', sub('-0', '0.0'), '0'],
  ['a product keeps every digit', mul('1.000000000000000001', '1.000000000000000001'), '1.000000000000000002000000000000000001'],
  ['a quotient to 18 places', div(wei, '1000000000000000000', 18), '123456789012.34567890123456789'],
  ['a quotient is cut', div('-2', '3', 4), '-0.6666'],
  ['a quotient of fractions', div('0.5', '0.0025'), '200'],
  ['what is being typed', add('', add('.', add('5.', '.5'))), '5.5'],
  ['size of a negative amount', abs('-0.50'), '0.5'],
  ['fixed places are filled', toFixed('7', 2), '7.00'],
  ['fixed places cut', toFixed('-1.999', 2), '-1.99'],
  ['rounded up', round('0.995', 2), '1.00'],
  ['rounded down', round('-1.0049', 2), '-1.00'],
  ['nothing to round', round('7.5', 2), '7.50'],
  ['cut to nothing', toFixed('-0.001', 2), '0.00'],
  ['between least and most places', toFixed('0.12300', 2, 6), '0.123'],
  ['least places after dropped zeros', toFixed('0.1000', 2, 6), '0.10'],
])('%s', (_name, result, expected) => {
  expect(result).toBe(expected)
})

test('compares by value', () => {
  expect([compare('2', '10'), compare('1.0', '1'), compare('-1', '-2')]).toEqual([-1, 0, 1])
  expect([gt('1', '1'), gte('1', '1'), lt('1', '1'), lte('1', '1'), eq('0.10', '.1')]).toEqual([false, true, false, true, true])
})

test('counts the zeros of a multiplier', () => {
  expect(['1', '100000000', '1000000000000000000', '0'].map(log10)).toEqual([0, 8, 18, -Infinity])
})

test.each(['abc', '1,5', '1.2.3', '0x', 'NaN', '1e9999', '1 000'])('refuses %s', (text) => {
  expect(() => add(text, '1')).toThrow(`Not a number: "${text}"`)
})
test('refuses a hexadecimal fraction and a divisor of 0', () => {
  expect(() => add('0x1.8', '1')).toThrow('Cannot operate on base16 float values')
  expect(() => div('1', '0')).toThrow(RangeError)
})
