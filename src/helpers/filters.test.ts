import { checkCurrencyCodes, checkFilterWallet } from './filters'
import type { WalletFilter } from './filters'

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
test('a coin can be told from a token of the same name', () => {
  const isAllowed = checkFilterWallet({ allowedCurrencyCodes: ['MATIC-MATIC'] })
  expect(['MATIC', 'ETH-MATIC'].map((code) => isAllowed('', code, ''))).toEqual([true, false])
})
