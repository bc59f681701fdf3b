import { refreshSpendingLimit } from './refreshSpendingLimit'
import { setDefaultFiatRequest as changeDefaultFiat } from './setDefaultFiatRequest'
import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkContext } from '../../../core-shim/types/context'
import { makeTestCore, testUser } from '../../../wallet-core/testing/makeTestCore'
import { makeStore } from '../../state/makeStore'
import { initialState as initialReminder } from '../../state/passwordReminder'
import { getAuthRequired } from '../../state/selectors/sendConfirmation'
import { getLocalSettings, setSpendingLimits } from '../../state/settings/localSettings'
import { getSyncedSettings, setDefaultFiatRequest } from '../../state/settings/syncedSettings'
import { toggleAccountBalanceVisibility } from '../wallets/toggleAccountBalanceVisibility'
import { updateWalletsSort } from '../wallets/updateWalletsSort'

const core = makeTestCore()
let account: ZelkAccount
let context: ZelkContext
const store = makeStore()
const getSettings = () => store.getState().ui.settings

beforeAll(async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  ;({ account, context } = await core.signUp())
  store.dispatch({ type: 'CORE/CONTEXT/ADD_CONTEXT', data: { context, fileStore: account.localFileStore } })
})
afterAll(core.close)

async function logIn(): Promise<void> {
  store.dispatch({ type: 'LOGIN', data: account })
  const { denominationSettings } = getSettings()
  const { activeWalletIds, archivedWalletIds } = account
  const wallets = { activeWalletIds, archivedWalletIds, walletId: '', currencyCode: '' }
  const files = { ...(await getSyncedSettings(account)), ...(await getLocalSettings(account)) }
  store.dispatch({ type: 'ACCOUNT_INIT_COMPLETE', data: { ...files, ...wallets, account, denominationSettings, pinLoginEnabled: true } })
}

test('settings come back with the next login, and leave with the logout', async () => {
  const atStart = store.getState()
  await logIn()
  expect(getSettings()).toMatchObject({ loginStatus: true, walletsSort: 'default', isAccountBalanceVisible: true })
  expect(getSettings().plugins.allCurrencyInfos).toEqual(Object.values(account.currencyConfig).map((config) => config.currencyInfo))
  expect(getSettings().denominationSettings.bitcoin.BTC).toMatchObject({ name: 'BTC', multiplier: '100000000' })
  expect(store.getState().ui.passwordReminder).toMatchObject({ nonPasswordDaysLimit: 2, lastLoginDate: expect.any(Number) })

  await store.dispatch(updateWalletsSort('highest'))
  await store.dispatch(toggleAccountBalanceVisibility())
  store.dispatch({ type: 'LOGOUT', data: { username: testUser.username } })
  await account.logout()
  expect(store.getState()).toEqual({ ...atStart, nextUsername: testUser.username })
  expect(store.getState().ui.passwordReminder).toBe(initialReminder)

  account = await context.loginWithPIN(testUser.username, testUser.pin, { pauseWallets: true })
  await logIn()
  expect(getSettings()).toMatchObject({ walletsSort: 'highest', isAccountBalanceVisible: false })
  expect(store.getState().ui.passwordReminder.nonPasswordLoginsCount).toBe(1)
})

test('a spending limit keeps its worth when another device changes the fiat', async () => {
  const askFor = (nativeAmount: string) => getAuthRequired(store.getState(), { currencyCode: 'BTC', spendTargets: [{ nativeAmount }] }, 'none')
  const logInWithFiat = async (code: string) => {
    await setDefaultFiatRequest(account, code)
    await logIn()
    await store.dispatch(refreshSpendingLimit())
    return getSettings().spendingLimits.transaction
  }
  const yen = { isEnabled: true, amount: 10_000, isoFiatCurrencyCode: 'iso:JPY' }
  await setSpendingLimits(account, { transaction: yen })

  expect(await logInWithFiat('XXX')).toEqual(yen)
  expect(askFor('1')).toBe('pin')

  const rate = await account.rateCache.convertCurrency('iso:JPY', 'iso:USD')
  const dollars = await logInWithFiat('USD')
  expect(dollars).toEqual({ isEnabled: true, amount: expect.closeTo(10_000 * rate, 2), isoFiatCurrencyCode: 'iso:USD' })
  expect((await getLocalSettings(account)).spendingLimits.transaction).toEqual(dollars)
})

test('a limit that another tab has set counts here too, and outlasts a new default currency and the deletion of its user', async () => {
  const { isoFiatCurrencyCode } = getSettings().spendingLimits.transaction
  const set = (amount: number) => setSpendingLimits(account, { transaction: { isEnabled: true, amount, isoFiatCurrencyCode } })
  await set(20)
  await store.dispatch(refreshSpendingLimit())
  expect(getSettings().spendingLimits.transaction.amount).toBe(20)

  await set(50)
  const rate = await account.rateCache.convertCurrency(isoFiatCurrencyCode, 'iso:EUR')
  await store.dispatch(changeDefaultFiat('EUR'))
  const expected = { isEnabled: true, amount: expect.closeTo(50 * rate, 2), isoFiatCurrencyCode: 'iso:EUR' }
  expect([getSettings().spendingLimits.transaction, (await getLocalSettings(account)).spendingLimits.transaction]).toEqual([expected, expected])

  await context.deleteLocalAccount(testUser.username)
  await store.dispatch(changeDefaultFiat('USD'))
  expect(getSettings().spendingLimits.transaction).toEqual({ isEnabled: true, amount: expect.closeTo(50, 0), isoFiatCurrencyCode: 'iso:USD' })
})
