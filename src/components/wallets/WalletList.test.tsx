import { act, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { useCurrencyRow } from './useCurrencyRow'
import { WalletList } from './WalletList'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { makeStore } from '../../state/makeStore'

// every row asks it once each time it's drawn
jest.mock('./useCurrencyRow', () => ({ useCurrencyRow: jest.fn(jest.requireActual('./useCurrencyRow').useCurrencyRow) }))

const unit = (code: string, multiplier: string) => ({ currencyCode: code, denominations: [{ name: code, multiplier }] })
const currencyInfo = {
  ...unit('ETH', '1000'),
  pluginId: 'ethereum',
  displayName: 'Ethereum',
  walletType: 'wallet:ethereum',
  metaTokens: [{ ...unit('DAI', '10'), currencyName: 'Dai', contractAddress: '0xda1' }],
}
const makeWallet = (id: string, changes: Partial<ZelkCurrencyWallet> = {}) =>
  ({
    id,
    name: `Wallet ${id}`,
    type: 'wallet:ethereum',
    fiatCurrencyCode: 'iso:USD',
    balances: { ETH: '1000', DAI: '10' },
    blockHeight: 1,
    currencyInfo,
    ...changes,
  }) as Partial<ZelkCurrencyWallet> as ZelkCurrencyWallet

test("a wallet's news draws its own rows alone", async () => {
  const store = makeStore()
  const { dispatch } = store
  const ids = ['a', 'b', 'c']
  const currencyWallets = Object.fromEntries(ids.map((id) => [id, makeWallet(id)]))
  dispatch({ type: 'LOGIN', data: { activeWalletIds: ids, currencyConfig: { ethereum: { currencyInfo } }, currencyWallets } as never })
  dispatch({ type: 'CORE/WALLETS/UPDATE_WALLETS', data: { activeWalletIds: ids, archivedWalletIds: [], currencyWallets, receiveAddresses: {} } })
  dispatch({ type: 'ENABLED_TOKENS_LOADED', data: { a: ['DAI'], b: ['DAI'], c: ['DAI'] } })
  render(
    <Provider store={store}>
      <WalletList />
    </Provider>,
  )
  expect(await screen.findAllByText('DAI')).toHaveLength(3)

  const listDrawn = async (change: () => void) => {
    jest.mocked(useCurrencyRow).mockClear()
    await act(async () => change())
    return jest.mocked(useCurrencyRow).mock.calls.map(([id, code]) => `${id} ${code}`)
  }
  const upsert = (changes: Partial<ZelkCurrencyWallet>) => () =>
    void dispatch({ type: 'UI/WALLETS/UPSERT_WALLETS', data: { wallets: [makeWallet('a'), makeWallet('b', changes), makeWallet('c')] } })
  const setRates = (exchangeRates: { [pair: string]: string }) => () => void dispatch({ type: 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES', data: { exchangeRates } })

  expect(await listDrawn(upsert({ balances: { ETH: '2000', DAI: '10' } }))).toEqual(['b ETH'])
  expect(await listDrawn(upsert({ balances: { ETH: '2000', DAI: '10' }, name: 'Savings' }))).toEqual(['b ETH', 'b DAI'])
  expect(await listDrawn(upsert({ balances: { ETH: '2000', DAI: '10' }, name: 'Savings', blockHeight: 2 }))).toEqual([])
  expect(await listDrawn(setRates({ 'DAI_iso:USD': '1' }))).toEqual(['a DAI', 'b DAI', 'c DAI'])
  expect(await listDrawn(setRates({ 'DAI_iso:USD': '1', 'BTC_iso:USD': '9' }))).toEqual([])
})
