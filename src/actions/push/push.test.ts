import { enableNotifications, fetchIsEnabled, fetchSettings } from './priceAlerts'
import { registerDevice } from './registerDevice'
import { registerNotifications } from './registerNotifications'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { EnvConfig } from '../../helpers/EnvConfig'
import { makeStore } from '../../state/makeStore'

jest.mock('../../helpers/servers', () => ({ servers: { notifications: 'https://push.test' } }))
jest.mock('../../../platform/deviceInfo', () => ({
  deviceInfo: { appVersion: '1.2.0', buildNumber: '12', getUniqueId: async () => 'd+1', getUserAgent: async () => 'Test' },
}))
jest.mock('../../../platform/pushToken', () => ({ getPushToken: async () => Promise.reject(new Error('None')) }))

const fetch = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('{}'))
const getRequests = () => fetch.mock.calls.map(([address, options]) => [options?.method, String(address), options?.body])
const store = makeStore()
const makeWallet = (currencyCode: string) => ({ currencyInfo: { currencyCode } })

beforeAll(() => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  const currencyWallets = { a: makeWallet('BTC'), b: makeWallet('ETH'), c: makeWallet('BTC') }
  const account = { id: 'x', rootLoginId: 'u/1', activeWalletIds: ['a', 'b', 'c'], currencyConfig: {}, currencyWallets }
  store.dispatch({ type: 'LOGIN', data: account as unknown as ZelkAccount })
})
beforeEach(() => fetch.mockClear())

test('a device registers when the build has push messages, also without a token', async () => {
  await store.dispatch(registerDevice())
  expect(fetch).not.toHaveBeenCalled()
  EnvConfig.USE_FIREBASE = true
  await store.dispatch(registerDevice())
  const body = '{"deviceDescription":"Test","osType":"ios","zelkVersion":"1.2.0","zelkBuildNumber":12}'
  expect(getRequests()).toEqual([['POST', 'https://push.test/v1/device?deviceId=d%2B1', body]])
})

test('the user hears of each currency once', async () => {
  await store.dispatch(registerNotifications())
  expect(getRequests()).toEqual([['POST', 'https://push.test/v1/user/notifications?userId=u%2F1', '{"currencyCodes":["BTC","ETH"]}']])
})

test('alerts: who asks learns of a failure, who tells does not', async () => {
  fetch.mockImplementation(async () => new Response('', { status: 500 }))
  await store.dispatch(enableNotifications('BTC', '24', true))
  const failure = 'Error accessing notification server '
  await expect(fetchSettings('u/1', 'BTC')).rejects.toThrow(failure)
  const address = 'https://push.test/v1/user/notifications/BTC?userId=u%2F1&deviceId=d%2B1'
  expect(getRequests()).toEqual([
    ['PUT', address, '{"hours":"24","enabled":true}'],
    ['GET', address, undefined],
  ])

  fetch.mockImplementation(async () => new Response('{"error":"Busy"}'))
  await expect(fetchSettings('u/1', 'BTC')).rejects.toThrow(failure)
  await expect(fetchIsEnabled('u/1')).rejects.toThrow(failure)
  fetch.mockImplementation(async () => new Response('null'))
  expect(await fetchSettings('u/1', 'BTC')).toEqual({})
  await expect(fetchIsEnabled('u/1')).rejects.toThrow(failure)
})
