import { getCurrencyInfo, mergeTokens, mergeTokensRemoveInvisible } from './tokens'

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
