import type { ZelkCurrencyInfo } from '../../../core-shim/types/currencyInfo'
import type { CustomTokenInfo, ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import type { RootState } from '../rootReducer'
import { getDisplayDenomination, getExchangeDenomination } from './denominations'
import { getTotalFiatAmountFromExchangeRates } from './fiatTotal'
import { convertCurrency } from './rates'
import { getActiveWalletCurrencyCodes, getActiveWalletCurrencyInfos, getSelectedCurrencyWallet, getSelectedWallet } from './wallets'
import type { GuiWallet } from '../types/wallets'

const unit = (name: string, places: number) => ({ name, multiplier: '1' + '0'.repeat(places), symbol: '' })
const token = (code: string, places: number) => ({ currencyCode: code, currencyName: code, contractAddress: '', denominations: [unit(code, places)] })
const customToken = (code: string, places: number, changes?: Partial<CustomTokenInfo>): CustomTokenInfo => ({
  ...token(code, places),
  multiplier: unit(code, places).multiplier,
  denomination: unit(code, places).multiplier,
  ...changes,
})

const currencies = {
  bitcoin: { pluginId: 'bitcoin', currencyCode: 'BTC', denominations: [unit('BTC', 8), unit('mBTC', 5)], metaTokens: [] },
  polygon: { pluginId: 'polygon', currencyCode: 'MATIC', denominations: [unit('MATIC', 18)], metaTokens: [token('USDC', 6)] },
  ethereum: { pluginId: 'ethereum', currencyCode: 'ETH', denominations: [unit('ETH', 18)], metaTokens: [token('USDC', 6), token('DAI', 18)] },
} as unknown as { [pluginId: string]: ZelkCurrencyInfo }

const coreWallet = (id: string, pluginId: string) => ({ id, currencyInfo: currencies[pluginId] }) as ZelkCurrencyWallet
const guiWallet = (id: string, currencyCode: string, nativeBalances: { [code: string]: string }, enabledTokens: string[] = []) =>
  ({ id, currencyCode, enabledTokens, nativeBalances }) as GuiWallet

function makeState({ customTokens = [] as CustomTokenInfo[], exchangeRates = {} } = {}): RootState {
  const account = {
    activeWalletIds: ['b1', 'still loading', 'e1', 'b2'],
    currencyConfig: Object.fromEntries(Object.entries(currencies).map(([pluginId, currencyInfo]) => [pluginId, { currencyInfo }])),
    currencyWallets: { b1: coreWallet('b1', 'bitcoin'), b2: coreWallet('b2', 'bitcoin'), e1: coreWallet('e1', 'ethereum'), p1: coreWallet('p1', 'polygon') },
  }
  const byId = {
    b1: guiWallet('b1', 'BTC', { BTC: '1', 'BTC:LOCKED': '100' }),
    b2: guiWallet('b2', 'BTC', { BTC: '200000000' }),
    e1: guiWallet('e1', 'ETH', { ETH: '0', USDC: '1000000', DAI: '5000000000000000000' }, ['USDC']),
    p1: guiWallet('p1', 'MATIC', { MATIC: '0', USDC: '1000000' }, ['USDC']),
    gone: guiWallet('gone', 'BTC', { BTC: '100000000' }),
  }
  const settings = { customTokens, denominationSettings: { bitcoin: { BTC: unit('mBTC', 5) } } }
  return { core: { account }, exchangeRates, ui: { settings, wallets: { byId, selectedWalletId: 'e1' } } } as unknown as RootState
}

test('finds units: own, chosen, of tokens and none', () => {
  const state = makeState()
  expect(getExchangeDenomination(state, 'bitcoin', 'BTC')).toBe(currencies.bitcoin.denominations[0])
  expect(getDisplayDenomination(state, 'bitcoin', 'BTC').name).toBe('mBTC')
  expect(getDisplayDenomination(state, 'ethereum', 'USDC')).toBe(currencies.ethereum.metaTokens[0].denominations[0])
  expect(getExchangeDenomination(state, 'ethereum', 'XYZ')).toEqual({ name: '', multiplier: '1', symbol: '' })
  expect(getExchangeDenomination(state, 'unknown', 'BTC').multiplier).toBe('1')
})

test.each([
  ['rescales no real coin', 'bitcoin', 'BTC', [customToken('BTC', 2)], 8],
  ['wins over a token that the chain knows', 'polygon', 'USDC', [customToken('USDC', 18)], 18],
  ['rescales no token of another chain', 'polygon', 'USDC', [customToken('USDC', 18, { walletType: 'wallet:celo' })], 6],
  ['counts no more once deleted', 'polygon', 'USDC', [customToken('USDC', 18, { isVisible: false })], 6],
  ['still measures what a wallet holds after its deletion', 'polygon', 'OLD', [customToken('OLD', 3, { isVisible: false })], 3],
])('a custom token %s', (_name, pluginId, code, customTokens, places) => {
  const state = makeState({ customTokens })
  expect(getExchangeDenomination(state, pluginId, code)).toEqual(unit(code, places))
  if (pluginId === 'polygon') expect(getDisplayDenomination(state, pluginId, code)).toEqual(unit(code, places))
})

test('converts, to nothing without a rate', () => {
  const state = makeState({ exchangeRates: { 'BTC_iso:USD': '50000.5' } })
  expect(convertCurrency(state, 'BTC', 'iso:USD')).toBe('50000.5')
  expect(convertCurrency(state, 'BTC', 'iso:USD', '0.000000000000000001')).toBe('0.0000000000000500005')
  expect(convertCurrency(state, 'BTC', 'iso:EUR', '2')).toBe('0')
})

test('adds up what all loaded wallets are worth', () => {
  const rates = { 'BTC_iso:USD': '50000', 'USDC_iso:USD': '1', 'DAI_iso:USD': '1', 'BTC_iso:EUR': '40000' }
  const state = makeState({ exchangeRates: rates })
  expect(getTotalFiatAmountFromExchangeRates(state, 'iso:USD')).toBe(100002.0005)
  expect(getTotalFiatAmountFromExchangeRates(state, 'iso:EUR')).toBe(80000.0004)
  expect(getTotalFiatAmountFromExchangeRates({ ...state, exchangeRates: {} }, 'iso:USD')).toBe(0)
})

test('finds the selected wallet', () => {
  const state = makeState()
  expect([getSelectedWallet(state)?.id, getSelectedCurrencyWallet(state)?.id]).toEqual(['e1', 'e1'])
  const nothing = { ...state, ui: { ...state.ui, wallets: { ...state.ui.wallets, selectedWalletId: '' } } }
  expect([getSelectedWallet(nothing), getSelectedCurrencyWallet(nothing)]).toEqual([undefined, undefined])
})

test('lists currencies, and the same lists again until they change', () => {
  const state = makeState()
  const codes = getActiveWalletCurrencyCodes(state)
  const infos = getActiveWalletCurrencyInfos(state)
  expect(codes).toEqual(['BTC', 'ETH'])
  expect(infos).toEqual([currencies.bitcoin, currencies.ethereum])

  // the account stays the same object, its lists are replaced
  const orderWallets = (activeWalletIds: string[]) => Object.assign(state.core.account, { activeWalletIds })
  orderWallets(['b2', 'e1'])
  expect(getActiveWalletCurrencyCodes(state)).toBe(codes)
  expect(getActiveWalletCurrencyInfos(state)).toBe(infos)
  orderWallets(['e1', 'p1', 'b1'])
  expect(getActiveWalletCurrencyCodes(state)).toEqual(['ETH', 'MATIC', 'BTC'])
})
