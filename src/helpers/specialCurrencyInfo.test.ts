import { getSymbolFromCurrency } from './fiatSymbols'
import { getPluginId, getSpecialCurrencyInfo, SPECIAL_CURRENCY_INFO } from './specialCurrencyInfo'
import { WALLET_LIST_MENU } from './walletListMenu'

test('looks up a currency by wallet type or plug-in', () => {
  expect(['wallet:bitcoin-bip49', 'wallet:ethereum', 'ethereum'].map(getPluginId)).toEqual(['bitcoin', 'ethereum', 'ethereum'])
  expect(getSpecialCurrencyInfo('wallet:bitcoin-bip44')).toBe(SPECIAL_CURRENCY_INFO.bitcoin)
  for (const unknown of [undefined, '', 'wallet:shells']) expect(getSpecialCurrencyInfo(unknown)).toMatchObject({ initWalletName: '', chainCode: '' })
})

test.each([
  ['iso:eur', '€'],
  ['USD', '$'],
  ['UZS', ''],
  ['XYZ', ''],
  [undefined, ''],
])('the symbol of %s is "%s"', (code, symbol) => {
  expect(getSymbolFromCurrency(code)).toBe(symbol)
})

test('the menu offers tokens where a chain has them', () => {
  const codes = WALLET_LIST_MENU.find((row) => row.value === 'manageTokens')?.currencyCodes
  expect(codes).toEqual(['RBTC', 'EOS', 'TLOS', 'WAX', 'ETH', 'BNB', 'CELO', 'FTM', 'MATIC', 'AVAX'])
})
