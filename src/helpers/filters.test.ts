import { checkCurrencyCodes, checkFilterWallet } from './filters'
import type { WalletFilter } from './filters'
import { getObjectDiff } from './getObjectDiff'
import { capitalize, splitTransactionCategory, truncateString } from './text'
import { getCurrencyInfo, mergeTokens, mergeTokensRemoveInvisible } from './tokens'
import { isReceivedTransaction, isSentTransaction } from './transactions'

test.each([
  ['ETH-USDC', 'usdc', true],
  ['ETH-USDC', 'ETH', false],
  ['ETH-', 'eth', true],
  ['eth', 'ETH', true],
])('the entry %s and the code %s match: %s', (entry, code, expected) => {
  expect(checkCurrencyCodes(entry, code)).toBe(expected)
})

const isShown = (filter: WalletFilter, name = 'My Savings') => checkFilterWallet(filter)(name, 'ETH-USDC', 'USD Coin')
test.each<[string, WalletFilter, boolean]>([
  ['no search', { searchText: '' }, true],
  ['name with a blank', { searchText: 'my sav', allowedCurrencyCodes: [] }, true],
  ['code', { searchText: 'dc', allowedCurrencyCodes: ['usdc'], excludeCurrencyCodes: ['ETH'] }, true],
  ['currency name', { searchText: 'USD COIN' }, true],
  ['no such text', { searchText: 'gold' }, false],
  ['the parent alone is allowed', { allowedCurrencyCodes: ['BTC', 'ETH'] }, false],
  ['the token of its chain', { allowedCurrencyCodes: ['ETH-USDC'] }, true],
  ['the token of another chain', { allowedCurrencyCodes: ['MATIC-USDC'] }, false],
  ['excluded', { searchText: 'my', allowedCurrencyCodes: ['USDC'], excludeCurrencyCodes: ['ETH-USDC'] }, false],
])('filters a wallet row: %s', (_name, filter, expected) => {
  expect(isShown(filter)).toBe(expected)
})
test('only the first blank of a name is forgiven', () => {
  expect(isShown({ searchText: 'my wallet' }, 'My Big Wallet')).toBe(false)
})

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

test('merges token lists', () => {
  const token = (currencyCode: string, isVisible?: boolean) => ({ currencyCode, isVisible })
  const codes = (tokens: Array<{ currencyCode: string }>) => tokens.map(({ currencyCode }) => currencyCode).join('')
  const second = [token('B'), token('B'), token('A'), token('C', false)]
  expect(codes(mergeTokens([token('A')], second))).toBe('ABC')
  expect(codes(mergeTokensRemoveInvisible([token('A')], second))).toBe('ABB')
})

test('finds a currency by its own unit before a token', () => {
  const unit = (name: string) => [{ name, multiplier: '1' }]
  const info = (name: string, token: string) => ({ denominations: unit(name), metaTokens: [{ denominations: unit(token) }] })
  const infos = [info('ETH', 'FTM'), info('FTM', 'DAI')] as unknown as Parameters<typeof getCurrencyInfo>[0]
  expect(['FTM', 'DAI', 'XYZ'].map((name) => infos.indexOf(getCurrencyInfo(infos, name)!))).toEqual([1, 1, -1])
})

test('a minus marks what was sent', () => {
  const amounts = ['-0', '-5', '5', '', undefined].map((nativeAmount) => ({ nativeAmount }) as { nativeAmount: string })
  expect(amounts.map(isSentTransaction)).toEqual([true, true, false, false, false])
  expect(amounts.map(isReceivedTransaction)).toEqual([false, false, true, true, true])
})

test('names what changed', () => {
  expect(getObjectDiff({ a: 1 }, { a: 1, b: 2 })).toBe('b')
  expect(getObjectDiff({ a: 1, b: 2 }, { a: 1 })).toBe('b')
  expect(getObjectDiff({ a: { c: {} } }, { a: { c: {} } })).toBe('a')
  expect(getObjectDiff({ a: { c: {} } }, { a: { c: {} } }, new Set(['a']))).toBe('a')
  expect(getObjectDiff({ a: { c: {} } }, { a: { c: {} } }, new Set(['a', 'c']))).toBe('')
})
