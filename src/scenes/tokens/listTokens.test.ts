import { isTokenTaken } from './isTokenTaken'
import { listTokens, matchTokens } from './listTokens'
import type { CustomTokenInfo } from '../../../core-shim/types/wallet'

const token = (currencyCode: string, changes: Partial<CustomTokenInfo> = {}): CustomTokenInfo => ({
  currencyCode,
  currencyName: `${currencyCode} Coin`,
  contractAddress: '0x1',
  denominations: [],
  multiplier: '1',
  denomination: '1',
  ...changes,
})
const metaTokens = ['USDC', 'HERC', 'DAI', 'RIF'].map((code) => token(code))
const customTokens = [
  token('OWN'),
  token('ABC', { walletType: 'wallet:ethereum' }),
  token('OTHER', { walletType: 'wallet:celo' }),
  token('GONE', { isVisible: false }),
  token('DAI', { currencyName: 'Not the real one' }),
]
const list = (type: string) => listTokens({ metaTokens, type }, customTokens)
const codes = (tokens: Array<{ currencyCode: string }>) => tokens.map(({ currencyCode }) => currencyCode).join(' ')

test("a chain lists its own tokens and the user's for it, the preferred ones first", () => {
  expect(codes(list('wallet:ethereum'))).toBe('RIF HERC ABC DAI OWN USDC')
  expect(list('wallet:ethereum')).toContain(metaTokens[2])
  expect(codes(list('wallet:binance'))).toBe('RIF HERC DAI USDC')
})

test.each([
  ['', 'RIF HERC ABC DAI OWN USDC'],
  ['dai c', 'DAI'],
  ['^(a|o)', 'ABC OWN'],
  ['(', ''],
])('finds by "%s"', (text, expected) => {
  expect(codes(matchTokens(list('wallet:ethereum'), text))).toBe(expected)
})

test.each([
  ['a code of another chain', { currencyCode: 'OTHER' }, true],
  ['a code that was given up', { currencyCode: 'GONE' }, false],
  ['a contract of the chain, in other capitals', { contractAddress: '0xAB' }, true],
  ['the contract of another own token', { contractAddress: '0xc' }, true],
  ['a contract of another chain', { contractAddress: '0xd' }, false],
  ['a contract that was given up', { contractAddress: '0xe' }, false],
  ['nothing new', {}, false],
])('an edited token with %s, %j, is refused: %s', (_, changes, isRefused) => {
  const chain = { metaTokens: [token('USDC', { contractAddress: '0xaB' })], type: 'wallet:ethereum' }
  const own = [
    token('OWN', { contractAddress: '0xC', walletType: 'wallet:ethereum' }),
    token('OTHER', { contractAddress: '0xd', walletType: 'wallet:celo' }),
    token('GONE', { contractAddress: '0xe', isVisible: false }),
    token('MINE', { contractAddress: '0xf' }),
  ]
  const form = { currencyName: 'Mine', currencyCode: 'MINE', contractAddress: '0xf', decimalPlaces: '2', ...changes }
  expect(isTokenTaken(chain, own, form, 'MINE')).toBe(isRefused)
})
