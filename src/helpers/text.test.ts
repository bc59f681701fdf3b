import { capitalize, isPlain, splitTransactionCategory, truncateString } from './text'

test.each([
  [truncateString('cat', 4), 'cat'],
  [truncateString('dog', 3), 'dog...'],
  [truncateString('0123456789abcdefghij', 17, true), '012345678...bcdefghij'],
  [truncateString(1234567, 3), '123...'],
  [capitalize('food'), 'Food'],
  [capitalize(), ''],
])('shortens and capitalizes: %s', (result, expected) => {
  expect(result).toBe(expected)
})

test('splits a category at its first colon', () => {
  expect(splitTransactionCategory('Expense:Food:Lunch')).toEqual({ category: 'Expense', subCategory: 'Food:Lunch' })
  expect(splitTransactionCategory('Income')).toEqual({ category: 'Income', subCategory: '' })
})

test.each([
  ['Grüße,\n\tAnna 👋', true],
  ['مرحبا 5\u200f!', true],
  ['nothing\0', false],
  ['\u202egnihton', false],
  ['at \u200f1 : 1000', false],
])('%j reads as it is written: %s', (text, expected) => {
  expect(isPlain(text)).toBe(expected)
})
