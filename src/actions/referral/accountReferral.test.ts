import { activatePromotion } from './activatePromotion'
import { hideMessageTweak } from './changeReferral'
import { loadAccountReferral, refreshAccountReferral } from './loadAccountReferral'
import { loadDeviceReferral } from './loadDeviceReferral'
import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkContext } from '../../../core-shim/types/context'
import { makeTestCore } from '../../../wallet-core/testing/makeTestCore'
import { makeStore } from '../../state/makeStore'
import { accountReferralFile } from '../../state/settings/referralFiles'

jest.mock('../../components/themed/showError', () => ({ showError: jest.fn() }))
jest.mock('../../helpers/servers', () => ({ servers: { utility: 'https://util.test' } }))

const core = makeTestCore()
let account: ZelkAccount
let context: ZelkContext

const promotion = { messages: [{ message: 'Hello', durationDays: 30 }] }
const answers: Record<string, unknown> = {
  '/ref': { installerId: 'shop&co', currencyCode: 'eth:dai', other: 1 },
  '/api/v1/promo?installerId=shop%26co': promotion,
  '/api/v1/partner?installerId=shop%26co': promotion,
}
const fetch = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
  const answer = answers[String(address).replace('https://util.test', '')]
  return new Response(JSON.stringify(answer ?? {}), { status: answer == null ? 404 : 200 })
})

beforeAll(async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  context = await core.makeContext()
})
afterAll(core.close)

function openApp() {
  const store = makeStore()
  store.dispatch({ type: 'CORE/CONTEXT/ADD_CONTEXT', data: { context, fileStore: deviceFiles } })
  return store
}
const texts = new Map<string, string>()
const deviceFiles = {
  getText: async (path: string) => texts.get(path) ?? Promise.reject(Object.assign(new Error('Missing'), { name: 'FileMissingError' })),
  setText: async (path: string, text: string) => void texts.set(path, text),
}

test('a new account inherits who brought the app, with the promotion', async () => {
  const store = openApp()
  await store.dispatch(loadDeviceReferral())
  expect(store.getState().deviceReferral).toEqual({ installerId: 'shop&co', currencyCodes: ['ETH:DAI'], messages: [], plugins: [] })

  account = await context.createAccount('carol', 'Correct horse 1', '1234', { pauseWallets: true })
  store.dispatch({ type: 'LOGIN', data: account })
  await store.dispatch(loadAccountReferral(account))
  const { accountReferral, accountReferralLoaded } = store.getState().account
  expect(accountReferralLoaded).toBe(true)
  expect(accountReferral).toMatchObject({ installerId: 'shop&co', currencyCodes: ['ETH:DAI'], creationDate: expect.any(Date) })
  expect(accountReferral.promotions).toMatchObject([{ installerId: 'shop&co', messages: [{ message: 'Hello', startDate: expect.any(Date) }] }])

  await store.dispatch(refreshAccountReferral())
  expect(store.getState().account.referralCache.accountMessages).toMatchObject([{ message: 'Hello', startDate: accountReferral.creationDate }])
  store.dispatch(hideMessageTweak('30.00', { type: 'account' }))

  for (const text of ['null', '<html>']) {
    fetch.mockResolvedValueOnce(new Response(text))
    await store.dispatch(refreshAccountReferral())
  }
  fetch.mockResolvedValueOnce(new Response('', { status: 500 }))
  await expect(store.dispatch(refreshAccountReferral())).rejects.toThrow('status code 500')
  expect(store.getState().account.referralCache.accountMessages).toHaveLength(1)
})

test('all of it is there again at the next login, without the server', async () => {
  fetch.mockClear()
  const store = openApp()
  await store.dispatch(loadDeviceReferral())
  store.dispatch({ type: 'LOGIN', data: account })
  await store.dispatch(loadAccountReferral(account))
  expect(store.getState().account).toMatchObject({
    accountReferral: { installerId: 'shop&co', promotions: [{ installerId: 'shop&co' }], hiddenAccountMessages: { '30.00': true } },
    referralCache: { accountMessages: [{ message: 'Hello' }] },
  })
  expect(fetch).not.toHaveBeenCalled()

  // another device has joined a promotion since
  const promotion = { installerId: 'elsewhere', hiddenMessages: {}, messages: [], plugins: [] }
  await accountReferralFile.change(account, (stored) => ({ ...stored, promotions: [...stored.promotions, promotion] }))
  store.dispatch(hideMessageTweak('31', { type: 'account' }))
  expect(await accountReferralFile.find(account)).toMatchObject({ promotions: [{ installerId: 'shop&co' }, promotion], hiddenAccountMessages: { 31: true } })
})

test('an unknown promotion is refused', async () => {
  const store = openApp()
  store.dispatch({ type: 'LOGIN', data: account })
  await expect(store.dispatch(activatePromotion('nobody '.repeat(50)))).rejects.toThrow(/^Invalid promotion code nobody .{40,45}$/)
  expect(store.getState().account.accountReferral.promotions).toEqual([])
})

test('an unusable file costs neither the other one nor its own text', async () => {
  const text = '{"installerId":7}'
  await account.fileStore.setText('CreationReason.json', text)
  const store = openApp()
  const old = Object.create(account, { newAccount: { value: false } }) as ZelkAccount
  store.dispatch({ type: 'LOGIN', data: old })
  await store.dispatch(loadAccountReferral(old))
  expect(store.getState().account).toMatchObject({ accountReferral: { promotions: [] }, referralCache: { accountMessages: [{ message: 'Hello' }] } })
  expect(await account.fileStore.getText('CreationReason.json')).toBe(text)

  const setText = jest.spyOn(account.fileStore, 'setText')
  store.dispatch(hideMessageTweak('1', { type: 'account' }))
  await accountReferralFile.find(old)
  expect(setText.mock.calls).toEqual([
    [expect.stringMatching(/^CreationReason\.json\..+/), text],
    ['CreationReason.json', expect.stringContaining('"1":true')],
  ])
})
