import { initializeAccount } from './initializeAccount'
import { logoutRequest } from './logoutRequest'
import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkContext } from '../../../core-shim/types/context'
import { deviceLocale } from '../../../platform/deviceLocale'
import { makeTestCore, testUser } from '../../../wallet-core/testing/makeTestCore'
import { showError } from '../../components/themed/showError'
import { makeStore } from '../../state/makeStore'
import { getLocalSettings, LOCAL_ACCOUNT_DEFAULTS } from '../../state/settings/localSettings'
import { getSyncedSettings } from '../../state/settings/syncedSettings'
import { selectWallet } from '../wallets/selectWallet'

jest.mock('../../../platform/deviceLocale', () => ({ deviceLocale: { currencies: ['EUR'], languageTags: [] } }))
jest.mock('../../components/themed/showError', () => ({ showError: jest.fn() }))

const core = makeTestCore()
const store = makeStore()
let account: ZelkAccount
let context: ZelkContext

const getWallets = () => store.getState().ui.wallets
const getNames = () => getWallets().activeWalletIds.map((id) => getWallets().byId[id].name)

beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockImplementation(() => {})
  ;({ account, context } = await core.signUp())
  store.dispatch({ type: 'CORE/CONTEXT/ADD_CONTEXT', data: { context, fileStore: account.localFileStore } })
})
beforeEach(() => jest.mocked(showError).mockClear())
afterAll(core.close)

test('a new account opens with its first wallets, in the currency of the device', async () => {
  await store.dispatch(initializeAccount(account))
  expect(getNames()).toEqual(['My Bitcoin', 'My Bitcoin Cash', 'My Ether'])
  expect(getWallets()).toMatchObject({ selectedWalletId: account.activeWalletIds[0], selectedCurrencyCode: 'BTC' })
  expect(Object.values(getWallets().byId).map((wallet) => wallet.isoFiatCurrencyCode)).toEqual(['iso:EUR', 'iso:EUR', 'iso:EUR'])
  expect(store.getState().ui.settings).toMatchObject({ loginStatus: true, defaultFiat: 'EUR' })
  expect(showError).not.toHaveBeenCalled()
})

test('order, selection and currency come back with the next login', async () => {
  const [, , etherId] = account.activeWalletIds
  await account.changeWalletStates({ [etherId]: { sortIndex: -1 } })
  store.dispatch(selectWallet(account.activeWalletIds[1], 'BTC'))
  await getSyncedSettings(account)

  await relogIn()
  await store.dispatch(initializeAccount(account))
  expect(getNames()).toEqual(['My Ether', 'My Bitcoin', 'My Bitcoin Cash'])
  expect(getWallets()).toMatchObject({ selectedWalletId: account.activeWalletIds[1], selectedCurrencyCode: 'BTC' })
  expect(store.getState().ui.settings.defaultIsoFiat).toBe('iso:EUR')
})

test('a logout in the middle leaves nothing behind', async () => {
  for (const steps of [0, 3, 30]) {
    await relogIn()
    const loggedOut = store.getState()
    const opening = store.dispatch(initializeAccount(account))
    for (let i = 0; i < steps; i++) await null
    store.dispatch(logoutRequest())
    await opening
    await new Promise((resolve) => setTimeout(resolve, 10))
    expect(store.getState()).toEqual(loggedOut)
  }
  expect(showError).not.toHaveBeenCalled()
})

test('an account that cannot be opened is logged out, and the user learns why', async () => {
  await relogIn()
  const error = new Error('No such device')
  jest.spyOn(context, 'pinLoginEnabled').mockRejectedValueOnce(error)
  await store.dispatch(initializeAccount(account))
  expect(store.getState()).toMatchObject({ core: { account: { activeWalletIds: [] } }, nextUsername: testUser.username })
  expect(account.loggedIn).toBe(false)
  expect(jest.mocked(showError).mock.calls).toEqual([[error]])
})

test('spoilt settings of this device are repaired', async () => {
  await relogIn()
  await account.localFileStore.setText('Settings.json', '{"developerModeOn":"yes","isAccountBalanceVisible":false,"other":1}')
  await store.dispatch(initializeAccount(account))
  expect(store.getState().ui.settings).toMatchObject({ developerModeOn: false, isAccountBalanceVisible: false })
  expect(await getLocalSettings(account)).toEqual({ ...LOCAL_ACCOUNT_DEFAULTS, isAccountBalanceVisible: false })
})

test('a first wallet that cannot be created is reported, and the others come, in dollars where the currency of the device has no rate', async () => {
  Object.assign(deviceLocale, { currencies: ['VES'] })
  const newcomer = await context.createAccount('bob', testUser.password, testUser.pin, { pauseWallets: true })
  const error = new Error('No room')
  jest.spyOn(newcomer, 'createCurrencyWallet').mockRejectedValueOnce(error)
  store.dispatch(logoutRequest())
  await store.dispatch(initializeAccount(newcomer))
  expect(getNames()).toEqual(['My Bitcoin Cash', 'My Ether'])
  expect(getWallets().selectedCurrencyCode).toBe('BCH')
  expect(store.getState().ui.settings.defaultIsoFiat).toBe('iso:USD')
  expect(jest.mocked(showError).mock.calls).toEqual([[error]])
})

async function relogIn() {
  store.dispatch(logoutRequest())
  account = await context.loginWithPIN(testUser.username, testUser.pin, { pauseWallets: true })
}
