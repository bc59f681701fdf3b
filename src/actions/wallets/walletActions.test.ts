import { checkEnabledTokensArray, updateMostRecentWalletsSelected } from './mostRecentWallets'
import { refreshWallet } from './refreshWallet'
import { selectWallet } from './selectWallet'
import { updateWalletLoadingProgress } from './updateWalletLoadingProgress'
import { updateWalletsRequest } from './updateWalletsRequest'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { makeTestCore } from '../../../wallet-core/testing/makeTestCore'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import type { Action } from '../../state/Action'
import { getSyncedSettings } from '../../state/settings/syncedSettings'
import type { Dispatch, ThunkAction } from '../../state/thunk'
import type { TestAccount } from '../../testing/openTestAccount'
import { openTestAccount } from '../../testing/openTestAccount'
import { setEnabledTokens, getEnabledTokens, setWalletEnabledTokens } from '../tokens/enabledTokens'

jest.mock('../../components/themed/showError', () => ({ showError: jest.fn() }))

const core = makeTestCore()
let account: TestAccount['account']
let store: TestAccount['store']
let bitcoin: ZelkCurrencyWallet
let ether: ZelkCurrencyWallet

const getWallets = () => store.getState().ui.wallets
const settle = () => new Promise((resolve) => setTimeout(resolve, 20))

beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockImplementation(() => {})
  ;({ account, store } = await openTestAccount(core))
  ;[bitcoin, , ether] = Object.values(account.currencyWallets)
})
beforeEach(() => {
  jest.mocked(showError).mockClear()
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000) // no refresh waits for the last test's
})
afterAll(core.close)

test('refreshes go out at once after a pause, and else together', () => {
  const upserts: string[][] = []
  const dispatch = (action: Action | ThunkAction<unknown>): unknown => {
    if (typeof action === 'function') return action(dispatch as Dispatch, store.getState)
    if (action.type === 'UI/WALLETS/UPSERT_WALLETS') upserts.push(action.data.wallets.map(({ id }) => id))
  }
  const refresh = (id: string) => dispatch(refreshWallet(id))

  jest.useFakeTimers({ now: Date.now() })
  refresh(bitcoin.id)
  expect(upserts).toEqual([[bitcoin.id]])
  jest.advanceTimersByTime(3000)
  refresh(ether.id) // exactly 3 seconds are still too soon
  jest.advanceTimersByTime(2999)
  for (const id of [ether.id, bitcoin.id, 'gone']) refresh(id)
  expect(upserts).toHaveLength(1)
  jest.advanceTimersByTime(1)
  expect(upserts.slice(1)).toEqual([[ether.id, bitcoin.id]])
  jest.useRealTimers()
})

test('a payment changes the record of its own wallet alone', async () => {
  const before = getWallets().byId
  const { publicAddress } = await ether.getReceiveAddress()
  await core.control.payIn({ pluginId: 'ethereum', address: publicAddress, amount: '5' })
  const paid = new Promise((resolve) => ether.watch('balances', resolve))
  await ether.changePaused(false)
  await paid
  store.dispatch(refreshWallet(ether.id))
  expect(getWallets().byId[ether.id].primaryNativeBalance).toBe(ether.balances.ETH)
  expect(ether.balances.ETH).toMatch(/5$/)
  expect(getWallets().byId[bitcoin.id]).toBe(before[bitcoin.id])
})

test('chosen tokens reach file, core and record, and leave the recent list when they go', async () => {
  await store.dispatch(setWalletEnabledTokens(ether.id, ['DAI', 'USDC'], []))
  await settle()
  expect(await ether.fileStore.getText('EnabledTokens.json')).toBe('["DAI","USDC"]')
  expect(await ether.getEnabledTokens()).toEqual(['DAI', 'USDC'])
  expect(getWallets().byId[ether.id].enabledTokens).toEqual(['DAI', 'USDC'])

  for (const code of ['DAI', 'USDC', 'ETH']) void store.dispatch(updateMostRecentWalletsSelected(ether.id, code))
  await store.dispatch(checkEnabledTokensArray(ether.id, ['USDC']))
  const codes = (await getSyncedSettings(account)).mostRecentWallets.map(({ currencyCode }) => currencyCode)
  expect(codes).toEqual(['ETH', 'USDC'])
})

test('a failed write ends the waiting and changes nothing', async () => {
  jest.spyOn(ether.fileStore, 'setText').mockRejectedValueOnce(new Error('Disk full'))
  await expect(store.dispatch(setWalletEnabledTokens(ether.id, [], ['DAI', 'USDC']))).rejects.toThrow('Disk full')
  expect(getWallets()).toMatchObject({ manageTokensPending: false, byId: { [ether.id]: { enabledTokens: ['DAI', 'USDC'] } } })
  expect(await ether.getEnabledTokens()).toEqual(['DAI', 'USDC'])
})

test.each<[string, string, ThunkAction<Promise<unknown>>]>([
  ['told to the record', 'DAI', (dispatch) => dispatch(setWalletEnabledTokens(ether.id, ['DAI'], ['USDC']))],
  [
    'read again',
    'USDC',
    async (dispatch) => {
      await setEnabledTokens(ether, ['USDC'], ['DAI'])
      void dispatch(getEnabledTokens(bitcoin.id, ether.id))
    },
  ],
])('a choice made while another wallet keeps the files waiting stays, %s', async (_, code, choose) => {
  // as after a login
  store.dispatch({ type: 'UPDATE_WALLET_ENABLED_TOKENS', data: { walletId: ether.id, tokens: [] } })
  let answer = (text: string) => {}
  jest.spyOn(bitcoin.fileStore, 'getText').mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  void store.dispatch(getEnabledTokens(bitcoin.id, ether.id))
  await settle()
  await store.dispatch(choose)
  answer('[]')
  await settle()
  expect(getWallets().byId[ether.id].enabledTokens).toEqual([code])
})

test('a choice made before the record shows the wallet’s tokens takes none of them away', async () => {
  await setEnabledTokens(ether, ['USDC', '???'], ['DAI'])
  store.dispatch({ type: 'UPDATE_WALLET_ENABLED_TOKENS', data: { walletId: ether.id, tokens: [] } }) // as after a login
  await store.dispatch(setWalletEnabledTokens(ether.id, ['DAI'], []))
  expect(await ether.fileStore.getText('EnabledTokens.json')).toBe('["DAI","USDC","???"]')
  expect(getWallets().byId[ether.id].enabledTokens).toEqual(['DAI', 'USDC'])
})

test('a new record tells at once what its wallet has staked', async () => {
  const fio = await account.createCurrencyWallet('wallet:fio', { name: 'Names', fiatCurrencyCode: 'iso:USD' })
  Object.assign(fio.balances, { 'FIO:STAKED': '5' })
  await store.dispatch(updateWalletsRequest())
  expect(getWallets().byId[fio.id].nativeBalances).toMatchObject({ 'FIO:STAKED': '5', 'FIO:LOCKED': '0' })
})

test.each([
  ['is missing', undefined, '[]'],
  ['is damaged', '["DAI"', '[]'],
  ['names unknown tokens', '["???"]', '["???"]'],
])('a wallet whose token file %s opens without tokens', async (_, text, left) => {
  const wallet = await account.createCurrencyWallet('wallet:ethereum', { name: 'New', fiatCurrencyCode: 'iso:USD' })
  if (text != null) await wallet.fileStore.setText('EnabledTokens.json', text)
  await store.dispatch(updateWalletsRequest())
  expect(getWallets().byId[wallet.id].enabledTokens).toEqual([])
  expect(await wallet.fileStore.getText('EnabledTokens.json')).toBe(left)
  expect(showError).toHaveBeenCalledTimes(text === '["DAI"' ? 1 : 0)
})

test('one wallet without an answer keeps its old address, and the others load', async () => {
  const { receiveAddress } = getWallets().byId[bitcoin.id]
  jest.spyOn(bitcoin, 'getReceiveAddress').mockRejectedValueOnce(new Error('Offline'))
  const wallet = await account.createCurrencyWallet('wallet:litecoin', { name: 'New', fiatCurrencyCode: 'iso:USD' })
  await store.dispatch(updateWalletsRequest())
  expect(getWallets().byId[bitcoin.id].receiveAddress).toEqual(receiveAddress)
  expect(getWallets().byId[wallet.id].receiveAddress).toEqual(await wallet.getReceiveAddress())
})

test('a wallet whose account is not paid for yet is not selected', async () => {
  const show = jest.spyOn(OverlayHost, 'show').mockResolvedValue(undefined)
  const wallet = await account.createCurrencyWallet('wallet:eos', { name: 'EOS', fiatCurrencyCode: 'iso:USD' })
  store.dispatch(selectWallet(ether.id, 'DAI'))
  store.dispatch(selectWallet(wallet.id, 'EOS'))
  await settle()
  expect(getWallets()).toMatchObject({ selectedWalletId: ether.id, selectedCurrencyCode: 'DAI' })
  expect(show).toHaveBeenCalledTimes(1)
})

test('sync progress comes in steps, and its end always', () => {
  const shown = [0.5, 0.55, 0.61, 0.65, 1].map((progress) => {
    store.dispatch(updateWalletLoadingProgress(bitcoin.id, progress))
    return getWallets().walletLoadingProgress[bitcoin.id]
  })
  expect(shown).toEqual([0.5, 0.5, 0.61, 0.61, 1])
})
