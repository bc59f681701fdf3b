/*
 * Checks which rows the wallet list holds and in what order, by comparing their keys. A real store
 * is filled with three wallets, their enabled tokens and a few rates, and the tests then vary the
 * options or the settings. One active id has no wallet behind it and stands for one still loading.
 * Keys read as wallet id, chain code and, for tokens, the token's code.
 */
import { getWalletList } from './getWalletList'
import type { WalletListOptions } from './getWalletList'
import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { makeStore } from '../../state/makeStore'
import type { SortOption } from '../../state/types/settings'

/**
 * Coins have 100 native units to one, tokens 10, so a ranking that mixed up the two would show.
 */
const makeInfo = (pluginId: string, displayName: string, currencyCode: string, tokens: { [code: string]: string } = {}) => ({
  pluginId,
  displayName,
  currencyCode,
  walletType: `wallet:${pluginId}`,
  denominations: [{ name: currencyCode, multiplier: '100' }],
  metaTokens: Object.entries(tokens).map(([code, currencyName]) => ({
    currencyCode: code,
    currencyName,
    contractAddress: `0x${code}`,
    denominations: [{ name: code, multiplier: '10' }],
  })),
})
/**
 * Ethereum and Polygon both know USDC, which tests duplicates; EOS has no wallet, so it can turn
 * up only as something to create.
 */
const infos = [
  makeInfo('bitcoin', 'Bitcoin', 'BTC'),
  makeInfo('ethereum', 'Ethereum', 'ETH', { DAI: 'Dai Stablecoin', USDC: 'USD Coin' }),
  makeInfo('polygon', 'Polygon', 'MATIC', { USDC: 'USD Coin' }),
  makeInfo('eos', 'EOS', 'EOS'),
]
const makeWallet = (id: string, name: string, pluginId: string, balances: { [code: string]: string }) =>
  ({
    id,
    name,
    type: `wallet:${pluginId}`,
    fiatCurrencyCode: 'iso:USD',
    balances,
    currencyInfo: infos.find((info) => info.pluginId === pluginId),
  }) as ZelkCurrencyWallet

const account = {
  currencyConfig: Object.fromEntries(infos.map((currencyInfo) => [currencyInfo.pluginId, { currencyInfo }])),
} as Partial<ZelkAccount> as ZelkAccount
/**
 * With the rates below, BTC is worth 200 / 100 * 1000 = 2000, ETH 900 / 100 * 100 = 900 and DAI
 * 1000 / 10 * 1 = 100. MATIC has a large balance but no rate, so it ranks among the zeros.
 */
const currencyWallets = {
  b: makeWallet('b', 'savings', 'bitcoin', { BTC: '200' }),
  e: makeWallet('e', 'Rainy Day', 'ethereum', { ETH: '900', DAI: '1000', USDC: '0' }),
  m: makeWallet('m', 'Games', 'polygon', { MATIC: '100000' }),
}

/**
 * The order of the ids is the default order of the list. USDC is enabled before DAI on Ethereum,
 * so the default differs from an alphabetical one.
 */
function open(activeWalletIds = ['b', 'e', 'gone', 'm']) {
  const store = makeStore()
  store.dispatch({ type: 'LOGIN', data: account })
  store.dispatch({ type: 'CORE/WALLETS/UPDATE_WALLETS', data: { activeWalletIds, archivedWalletIds: [], currencyWallets, receiveAddresses: {} } })
  store.dispatch({ type: 'UPDATE_WALLET_ENABLED_TOKENS', data: { walletId: 'e', tokens: ['USDC', 'DAI'] } })
  store.dispatch({ type: 'UPDATE_WALLET_ENABLED_TOKENS', data: { walletId: 'm', tokens: ['USDC'] } })
  store.dispatch({
    type: 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES',
    data: { exchangeRates: { 'BTC_iso:USD': '1000', 'ETH_iso:USD': '100', 'DAI_iso:USD': '1' } },
  })
  // Reads the state anew at each call, so a test can dispatch between two calls.
  const list = (options: WalletListOptions = {}) => getWalletList(store.getState(), options).map(({ key }) => key)
  return { ...store, list }
}

// Rows with equal keys keep their default order: by name, the three rows of wallet e stay together
// as they were. The loading row has an empty name and no value, so it leads the sorts by text and
// sits with the zeros by value.
test.each<[SortOption, string]>([
  ['default', 'b-BTC e-ETH e-ETH-USDC e-ETH-DAI gone m-MATIC m-MATIC-USDC'],
  ['name', 'gone m-MATIC m-MATIC-USDC e-ETH e-ETH-USDC e-ETH-DAI b-BTC'],
  ['currencyCode', 'gone b-BTC e-ETH-DAI e-ETH m-MATIC e-ETH-USDC m-MATIC-USDC'],
  ['currencyName', 'gone b-BTC e-ETH-DAI e-ETH m-MATIC e-ETH-USDC m-MATIC-USDC'],
  ['highest', 'b-BTC e-ETH e-ETH-DAI e-ETH-USDC gone m-MATIC m-MATIC-USDC'],
  ['lowest', 'e-ETH-USDC gone m-MATIC m-MATIC-USDC e-ETH-DAI e-ETH b-BTC'],
])('sorts by %s', (walletsSort, expected) => {
  const { dispatch, list } = open()
  dispatch({ type: 'UI/SETTINGS/SET_WALLETS_SORT', data: { walletsSort } })
  expect(list().join(' ')).toBe(expected)
})

// The search text "rainyd" finds "Rainy Day", so case and spaces don't count. A full code such as
// "ETH-USDC" picks one chain's token, while a bare "USDC" excludes it on both chains. In the last
// case USDC is offered for Ethereum and not again for Polygon, and EOS drops out because of
// filterActivation.
test.each<[string, WalletListOptions, string]>([
  ['a name, without those that still load', { searching: true, searchText: 'rainyd' }, 'e-ETH e-ETH-USDC e-ETH-DAI'],
  ['a currency name', { searching: true, searchText: 'USD COIN' }, 'e-ETH-USDC m-MATIC-USDC'],
  ["one chain's token", { searching: true, allowedCurrencyCodes: ['ETH-USDC', 'btc'] }, 'b-BTC e-ETH-USDC'],
  ['other wallets and codes', { searching: true, excludeWalletIds: ['b'], excludeCurrencyCodes: ['USDC'] }, 'e-ETH e-ETH-DAI m-MATIC'],
  [
    'what can be created, each code once',
    { searching: true, excludeWalletIds: ['b', 'm'], showCreateWallet: true },
    'e-ETH e-ETH-USDC e-ETH-DAI BTC EOS MATIC',
  ],
  [
    'what can be created without a payment',
    { searching: true, excludeWalletIds: ['e', 'm'], filterActivation: true, showCreateWallet: true },
    'b-BTC ETH MATIC ETH-DAI ETH-USDC',
  ],
])('shows %s', (_, options, expected) => {
  expect(open().list(options).join(' ')).toBe(expected)
})

// DAI is in Ethereum's own token list, so the deleted custom entry of that code is ignored; OWN is
// known through the custom entry alone and disappears with it.
test('a token that the user deleted has no row, but for the chains that know it themselves', () => {
  const { dispatch, getState, list } = open()
  const customTokens = ['DAI', 'OWN'].map((currencyCode) => ({ currencyCode, isVisible: false }))
  dispatch({ type: 'UPDATE_WALLET_ENABLED_TOKENS', data: { walletId: 'e', tokens: ['DAI', 'OWN'] } })
  expect(list()).toContain('e-ETH-OWN')
  // The other settings are spread in, so the update changes the custom tokens and nothing else.
  dispatch({ type: 'UI/SETTINGS/UPDATE_SETTINGS', data: { settings: { ...getState().ui.settings, customTokens: customTokens as never } } })
  expect(list()).toContain('e-ETH-DAI')
  expect(list()).not.toContain('e-ETH-OWN')
})

test('a picker begins with the wallets that were used last, each by its own row', () => {
  const { dispatch, list } = open()
  const recent = [
    { id: 'm', currencyCode: 'MATIC' },
    { id: 'e', currencyCode: 'DAI' },
    { id: 'b', currencyCode: 'BTC' },
  ]
  dispatch({ type: 'UI/SETTINGS/SET_MOST_RECENT_WALLETS', data: { mostRecentWallets: recent } })
  // The list has seven rows, which allows two recent ones, so the third entry, BTC, isn't repeated
  // at the top.
  expect(list({ isModal: true }).slice(0, 5)).toEqual(['recent', 'recent-m-MATIC', 'recent-e-ETH-DAI', 'all', 'b-BTC'])
  // The last of these leaves four rows, one too few for the recent section.
  for (const options of [{}, { isModal: true, searching: true }, { isModal: true, searchText: 'a' }, { isModal: true, excludeWalletIds: ['e'] }]) {
    expect(list(options)).not.toContain('recent')
  }
  // The code must match exactly. The unmatched entry still uses up one of the two places, which
  // leaves one recent row.
  dispatch({ type: 'UI/SETTINGS/SET_MOST_RECENT_WALLETS', data: { mostRecentWallets: [{ id: 'e', currencyCode: 'TH' }, recent[0]] } })
  expect(list({ isModal: true }).slice(0, 3)).toEqual(['recent', 'recent-m-MATIC', 'all'])
})
