import { act, render, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { AccountServices } from './AccountServices'
import type { ZelkAccount } from '../../core-shim/types/account'
import type { ZelkContext } from '../../core-shim/types/context'
import { makeTestCore, testUser } from '../../wallet-core/testing/makeTestCore'
import { initializeAccount } from '../actions/account/initializeAccount'
import { showError } from '../components/themed/showError'
import { Actions } from '../navigation/Actions'
import { LOGIN } from '../navigation/sceneKeys'
import { makeStore } from '../state/makeStore'
import { getLocalSettings } from '../state/settings/localSettings'

jest.mock('../components/themed/showError', () => ({ showError: jest.fn() }))
const popTo = jest.spyOn(Actions, 'popTo')

const core = makeTestCore()
let context: ZelkContext
let account: ZelkAccount
let store: ReturnType<typeof makeStore>

beforeAll(async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  const created = await core.signUp()
  context = created.context
  for (const pluginId of ['bitcoin', 'litecoin', 'dash', 'dogecoin', 'ethereum']) {
    await created.account.createCurrencyWallet(`wallet:${pluginId}`, { name: pluginId, fiatCurrencyCode: 'iso:USD' })
  }
  await created.account.logout()
})
beforeEach(async () => {
  jest.clearAllMocks()
  account = await context.loginWithPIN(testUser.username, testUser.pin, { pauseWallets: true })
  store = makeStore()
  store.dispatch({ type: 'CORE/CONTEXT/ADD_CONTEXT', data: { context, fileStore: account.localFileStore } })
  render(
    <Provider store={store}>
      <AccountServices />
    </Provider>,
  )
})
afterAll(core.close)

const open = () => act(() => store.dispatch(initializeAccount(account)))
const listAwake = () => account.activeWalletIds.filter((id) => !account.currencyWallets[id].paused).map((id) => account.currencyWallets[id].name)

test('three wallets at a time wake, in their order; each has its place until it has caught up, or for five seconds', async () => {
  core.control.delay(50)
  await open()
  expect(listAwake()).toEqual(['bitcoin', 'litecoin', 'dash'])
  await waitFor(() => expect(listAwake()).toHaveLength(5))

  core.control.cut()
  jest.useFakeTimers()
  await act(() => context.changePaused(true))
  await act(() => context.changePaused(false))
  await act(() => jest.advanceTimersByTimeAsync(4999))
  expect(listAwake()).toEqual(['bitcoin', 'litecoin', 'dash'])
  await act(() => jest.advanceTimersByTimeAsync(1))
  expect(listAwake()).toHaveLength(5)
  jest.useRealTimers()
  core.control.delay(0)
  core.control.restore()
})

test('a wallet that fails to wake holds up no other, and has its next chance when the app is back', async () => {
  const [first, ...others] = Object.values(account.currencyWallets)
  const wake = jest.spyOn(first, 'changePaused').mockRejectedValueOnce(new Error('Not now'))
  await open()
  await waitFor(() => expect(listAwake()).toHaveLength(others.length))
  expect(jest.mocked(showError).mock.calls).toEqual([[new Error('Not now')]])
  expect(wake).toHaveBeenCalledTimes(1)

  await act(() => context.changePaused(true))
  expect(listAwake()).toEqual([])
  await act(() => context.changePaused(false))
  await waitFor(() => expect(listAwake()).toHaveLength(5))
})

test('when the core ends the login, the app is back at the login scene', async () => {
  await open()
  await act(() => account.logout())
  expect(popTo.mock.calls).toEqual([[LOGIN]])
  expect(store.getState().core.account.id).toBeUndefined()
  expect(store.getState().ui.wallets.byId).toEqual({})
})

test('a payment reaches the record of its wallet', async () => {
  await open()
  const [id] = account.activeWalletIds
  await waitFor(() => expect(store.getState().ui.wallets.walletLoadingProgress[id]).toBe(1))
  const { primaryNativeBalance, receiveAddress } = store.getState().ui.wallets.byId[id]
  await act(() => core.control.payIn({ pluginId: 'bitcoin', address: receiveAddress.publicAddress, amount: '7' }))
  await waitFor(() => expect(store.getState().ui.wallets.byId[id].primaryNativeBalance).toBe(String(BigInt(primaryNativeBalance) + 7n)), { timeout: 5000 })
  expect(store.getState().ui.wallets.byId[id].receiveAddress).not.toEqual(receiveAddress)
})

test('each login without the password is counted, and so is a reminder that a logout closes', async () => {
  const { nonPasswordLoginsCount = 0 } = (await getLocalSettings(account)).passwordReminder
  await open()
  expect((await getLocalSettings(account)).passwordReminder).toMatchObject({ nonPasswordLoginsCount: Number(nonPasswordLoginsCount) + 1 })
  await act(async () => {
    store.dispatch({ type: 'PASSWORD_REMINDER/PASSWORD_REMINDER_POSTPONED' })
    store.dispatch({ type: 'LOGOUT', data: {} })
  })
  expect((await getLocalSettings(account)).passwordReminder).toMatchObject({ nonPasswordLoginsLimit: Number(nonPasswordLoginsCount) + 3 })
})
