import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import type { Action } from '../Action'
import { asSafeDefaultGuiWallet } from './asSafeDefaultGuiWallet'
import { emptyGuiWallet } from './emptyRecords'
import { wallets } from './wallets'

const token = { currencyCode: 'USDC', currencyName: 'USD Coin', contractAddress: '0x1', denominations: [{ name: 'USDC', multiplier: '1000000' }] }

function makeWallet(id: string, pluginId = 'ethereum', changes: Partial<ZelkCurrencyWallet> = {}): ZelkCurrencyWallet {
  const currencyCode = pluginId === 'fio' ? 'FIO' : 'ETH'
  const denominations = [{ name: currencyCode, multiplier: '1000000000000000000' }]
  return {
    id,
    type: `wallet:${pluginId}`,
    name: 'Mine',
    fiatCurrencyCode: 'iso:EUR',
    balances: { [currencyCode]: '5' },
    blockHeight: 7,
    currencyInfo: { pluginId, currencyCode, displayName: pluginId, denominations, metaTokens: [token] },
    ...changes,
  } as ZelkCurrencyWallet
}

const list = (...coreWallets: ZelkCurrencyWallet[]): Action => ({
  type: 'CORE/WALLETS/UPDATE_WALLETS',
  data: {
    activeWalletIds: coreWallets.map(({ id }) => id),
    archivedWalletIds: [],
    currencyWallets: Object.fromEntries(coreWallets.map((wallet) => [wallet.id, wallet])),
    receiveAddresses: Object.fromEntries(coreWallets.map(({ id }) => [id, { publicAddress: `to ${id}` }])),
  },
})
const enable = (walletId: string, tokens: string[]): Action => ({ type: 'UPDATE_WALLET_ENABLED_TOKENS', data: { walletId, tokens } })
const upsert = (...coreWallets: ZelkCurrencyWallet[]): Action => ({ type: 'UI/WALLETS/UPSERT_WALLETS', data: { wallets: coreWallets } })
const run = (actions: Action[], state = wallets(undefined, { type: 'DUMMY_ACTION_PLEASE_IGNORE' })) => actions.reduce(wallets, state)

test("shows what the core's wallet holds", () => {
  const { byId } = run([list(makeWallet('a', 'ethereum', { name: null }))])
  expect(byId.a).toMatchObject({
    name: 'no wallet name',
    primaryNativeBalance: '5',
    nativeBalances: { ETH: '5', USDC: '0' },
    currencyNames: { ETH: 'ethereum', USDC: 'USD Coin' },
    isoFiatCurrencyCode: 'iso:EUR',
    fiatCurrencyCode: 'EUR',
    allDenominations: { USDC: { 1000000: token.denominations[0] } },
    enabledTokens: [],
    receiveAddress: { publicAddress: 'to a' },
  })
})

test("one wallet's news leaves the others' records as they are", () => {
  const before = run([list(makeWallet('a'), makeWallet('b'), makeWallet('f', 'fio')), enable('a', ['USDC'])])
  expect(run([list(makeWallet('a'), makeWallet('b'))], before).byId.b).toBe(before.byId.b)

  const after = run([upsert(makeWallet('a', 'ethereum', { balances: { ETH: '6', USDC: '2' } }), makeWallet('b'), makeWallet('new'))], before)
  expect(after.byId.a).toMatchObject({ enabledTokens: ['USDC'], nativeBalances: { ETH: '6', USDC: '2' } })
  expect(after.byId.b).toBe(before.byId.b)
  expect(Object.keys(after.byId)).toEqual(['a', 'b', 'f'])
  expect(run([upsert(makeWallet('a'), makeWallet('b')), enable('b', []), enable('unknown', ['X'])], before)).toBe(before)
})

test('staked balances and custom tokens appear at the first refresh', () => {
  const fio = makeWallet('f', 'fio', { balances: { FIO: '9', 'FIO:STAKED': '4', OWN: '3' } })
  const first = run([list(fio), enable('f', ['OWN'])])
  expect(first.fioWallets).toEqual([fio])
  expect(first.byId.f.nativeBalances).toEqual({ FIO: '9', USDC: '0' })
  expect(run([upsert(fio)], first).byId.f.nativeBalances).toEqual({ FIO: '9', USDC: '0', OWN: '3', 'FIO:STAKED': '4', 'FIO:LOCKED': '0' })
})

test('an edited token changes places only where it was enabled', () => {
  const coreWalletsToUpdate = [makeWallet('a'), makeWallet('b'), makeWallet('unknown')]
  const before = run([list(makeWallet('a'), makeWallet('b')), enable('a', ['OLD', 'USDC']), enable('b', ['USDC'])])
  const tokenObj = { ...token, currencyCode: 'NEW', multiplier: '1', denomination: '1' }
  const data = { walletId: 'a', code: 'NEW', coreWalletsToUpdate, enabledTokensOnWallet: [], oldCurrencyCode: 'OLD', setSettings: {} as never, tokenObj }

  const replaced = run([{ type: 'ADD_NEW_TOKEN_THEN_DELETE_OLD_SUCCESS', data }], before)
  expect(replaced.byId.a.enabledTokens).toEqual(['USDC', 'NEW'])
  expect(replaced.byId.b).toBe(before.byId.b)
  expect(run([{ type: 'OVERWRITE_THEN_DELETE_TOKEN_SUCCESS', data }], before).byId.a.enabledTokens).toEqual(['USDC'])
})

test('progress never goes back, but for a resync', () => {
  const report = (addressLoadingProgress: number): Action => ({ type: 'UPDATE_WALLET_LOADING_PROGRESS', data: { walletId: 'a', addressLoadingProgress } })
  const state = run([{ type: 'INSERT_WALLET_IDS_FOR_PROGRESS', data: { activeWalletIds: ['a', 'b'] } }, report(0.5), report(0.3)])
  expect(state.walletLoadingProgress).toEqual({ a: 0.5, b: 0 })
  expect(run([{ type: 'RESET_WALLET_LOADING_PROGRESS', data: { walletId: 'a' } }], state).walletLoadingProgress.a).toBe(0.05)
})

test('fills in what an unfinished record lacks', () => {
  expect(asSafeDefaultGuiWallet()).toEqual({})
  expect(asSafeDefaultGuiWallet({ id: 'a', name: 'Mine' })).toEqual({ id: 'a', name: 'Mine', currencyNames: {}, currencyCode: '', enabledTokens: [] })
  expect(() => asSafeDefaultGuiWallet({ ...emptyGuiWallet, name: 5 as never })).toThrow()
})
