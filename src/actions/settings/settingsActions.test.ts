import { togglePinLoginEnabled, updateTouchIdEnabled } from './quickLogins'
import { sendLogsRequest } from './sendLogsRequest'
import { setDefaultFiatRequest } from './setDefaultFiatRequest'
import { setSpendingLimits } from './setSpendingLimits'
import { showRestoreWalletsModal } from './showRestoreWalletsModal'
import { showSystemAlert } from '../../../platform/systemAlert'
import { testUser } from '../../../wallet-core/testing/makeTestCore'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { makeStore } from '../../state/makeStore'
import { getLocalSettings } from '../../state/settings/localSettings'
import { getSyncedSettings } from '../../state/settings/syncedSettings'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'

jest.mock('../../../platform/systemAlert', () => ({ showSystemAlert: jest.fn() }))
jest.mock('../../helpers/servers', () => ({ servers: { rateHistory: '', reports: 'https://logs.test' } }))

let open: TestAccount
beforeAll(async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  globalThis.clog = () => {}
  open = await openTestAccount()
})
afterAll(() => open.core.close())
const getSettings = () => open.store.getState().ui.settings
const answer = (value: unknown) => jest.spyOn(OverlayHost, 'show').mockResolvedValueOnce(value)

test('only the password changes the spending limit, which keeps its worth in another default currency', async () => {
  const { account, store } = open
  await store.dispatch(setDefaultFiatRequest('JPY'))
  const yen = { isEnabled: true, amount: 10_000, isoFiatCurrencyCode: 'iso:JPY' }
  await store.dispatch(setSpendingLimits({ transaction: yen }, 'Wrong horse 1'))
  expect(showSystemAlert).toHaveBeenCalledWith('Incorrect Password.')
  expect(getSettings().spendingLimits.transaction.isEnabled).toBe(false)
  await store.dispatch(setSpendingLimits({ transaction: yen }, testUser.password))
  expect(getSettings().spendingLimits.transaction).toEqual(yen)

  await store.dispatch(setDefaultFiatRequest('EUR'))
  const rate = await account.rateCache.convertCurrency('iso:JPY', 'iso:EUR')
  const euros = { isEnabled: true, amount: expect.closeTo(10_000 * rate, 2), isoFiatCurrencyCode: 'iso:EUR' }
  expect(getSettings()).toMatchObject({ defaultFiat: 'EUR', defaultIsoFiat: 'iso:EUR', spendingLimits: { transaction: euros } })
  expect(await getLocalSettings(account)).toMatchObject({ spendingLimits: { transaction: euros } })
  expect(await getSyncedSettings(account)).toMatchObject({ defaultFiat: 'EUR', defaultIsoFiat: 'iso:EUR' })
})

test('a switch that fails goes back to what still holds', async () => {
  const { account, store } = open
  const shown = answer(undefined)
  jest.spyOn(account, 'changePin').mockRejectedValueOnce(new Error('offline'))
  await store.dispatch(togglePinLoginEnabled(false))
  expect([getSettings().pinLoginEnabled, shown.mock.calls.length]).toEqual([true, 1])

  answer(undefined)
  await expect(store.dispatch(updateTouchIdEnabled(true, account))).rejects.toThrow('TouchIdNotSupportedError')
  expect(getSettings().isTouchEnabled).toBe(false)
})

test('archived and deleted wallets come back when the user confirms', async () => {
  const { account, store } = open
  const all = account.activeWalletIds
  await account.changeWalletStates({ [all[0]]: { archived: true }, [all[1]]: { deleted: true } })
  answer('cancel')
  await store.dispatch(showRestoreWalletsModal())
  expect(account.activeWalletIds).toHaveLength(all.length - 2)
  answer('confirm')
  await store.dispatch(showRestoreWalletsModal())
  expect(account.activeWalletIds).toEqual(all)
})

test('a report tells what the account holds, and nothing that opens it', async () => {
  const { account, context, store } = open
  const fetch = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('', { status: 200 }))
  await store.dispatch(sendLogsRequest('It broke'))
  const [address, options] = fetch.mock.calls[0]
  const body = String(options?.body)
  expect([address, options?.method]).toEqual(['https://logs.test/v1/log/', 'PUT'])
  expect(JSON.parse(body)).toMatchObject({
    userMessage: 'It broke',
    accounts: [{ username: testUser.username, userId: '' }],
    data: expect.stringMatching(/^\*\*\*Account Wallet Summary\*\*\*\nBTC: \d+ txs\n(.*\n)*App version: (.*\n)*.*SENDING LOGS WITH MESSAGE: It broke/),
    loggedInUser: { userName: testUser.username, wallets: account.activeWalletIds.map(() => ({ repoId: expect.stringMatching(/^[\da-f]{64}$/) })) },
  })
  const keys = account.allKeys.flatMap((info) => [info.keys.seed, info.keys.privateKey])
  for (const secret of [testUser.password, account.loginKey, ...keys]) expect(body).not.toContain(secret)

  const loggedOut = makeStore()
  loggedOut.dispatch({ type: 'CORE/CONTEXT/ADD_CONTEXT', data: { context, fileStore: account.localFileStore } })
  fetch.mockImplementation(async () => new Response('', { status: 503 }))
  answer(undefined)
  await expect(loggedOut.dispatch(sendLogsRequest(''))).rejects.toThrow('Sending logs has failed code 503')
  expect(JSON.parse(String(fetch.mock.calls[1][1]?.body))).not.toHaveProperty('loggedInUser')
})
