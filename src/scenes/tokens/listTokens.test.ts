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
