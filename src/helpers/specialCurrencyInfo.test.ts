import { currencyPlugins as knownPlugins } from './currencyPlugins'
import { getSymbolFromCurrency } from './fiatSymbols'
import { getPluginId, getSpecialCurrencyInfo, SPECIAL_CURRENCY_INFO } from './specialCurrencyInfo'
import { WALLET_LIST_MENU } from './walletListMenu'
import { currencyPlugins } from '../../wallet-core/currencies/plugins'

test('looks up a currency by wallet type or plug-in', () => {
  expect(['wallet:bitcoin-bip49', 'wallet:ethereum', 'ethereum'].map(getPluginId)).toEqual(['bitcoin', 'ethereum', 'ethereum'])
  expect(getSpecialCurrencyInfo('wallet:bitcoin-bip44')).toBe(SPECIAL_CURRENCY_INFO.bitcoin)
  for (const unknown of [undefined, '', 'wallet:shells']) expect(getSpecialCurrencyInfo(unknown)).toMatchObject({ initWalletName: '', chainCode: '' })
})

test('the app knows every currency of the core: its settings, and a name for the first wallet', () => {
  const pluginIds = Object.keys(currencyPlugins)
  expect(pluginIds.filter((id) => !(id in knownPlugins))).toEqual([])
  expect(pluginIds.filter((id) => getSpecialCurrencyInfo(id).initWalletName === '')).toEqual([])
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
