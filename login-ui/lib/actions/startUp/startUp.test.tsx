import { act, fireEvent, render, screen, waitForElementToBeRemoved } from '@testing-library/react-native'

import { checkNotificationPermissions } from './checkNotificationPermissions'
import { checkSecurityMessages } from './checkSecurityMessages'
import { getPreviousUsers } from './getPreviousUsers'
import { initializeLogin } from './initializeLogin'
import type { ZelkContext } from '../../../../core-shim/types/context'
import type { ZelkLoginMessages } from '../../../../core-shim/types/loginRequests'
import { biometrics } from '../../../../platform/biometrics'
import { keychain } from '../../../../platform/keychain'
import { links } from '../../../../platform/links'
import { notificationPermission } from '../../../../platform/notificationPermission'
import { textStore } from '../../../../platform/textStore'
import { makeTestCore, testUser } from '../../../../wallet-core/testing/makeTestCore'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { setMostRecentUsers } from '../../helpers/recentUsers'
import { openLogin } from '../../testing/openLogin'

jest.mock('../../../../platform/textStore', () => ({ textStore: jest.requireActual('../../../../wallet-core/testing/memoryStore').memoryStore() }))
jest.mock('../../../../platform/keychain', () => jest.requireActual('../../../../platform/keychain.web'))
jest.mock('../../../../platform/biometrics', () => ({ biometrics: { getType: jest.fn(async () => null) } }))
jest.mock('../../../../platform/links', () => ({ links: { openSettings: jest.fn(async () => {}) } }))
jest.mock('../../../../platform/notificationPermission', () => ({
  notificationPermission: { check: jest.fn(async () => 'granted'), isRefreshBlocked: jest.fn(async () => false), request: jest.fn(async () => {}) },
}))

const core = makeTestCore()
let context: ZelkContext
beforeAll(async () => {
  context = await core.makeContext()
  for (const name of ['alice', 'bob', 'carol']) await context.createAccount(name, testUser.password, testUser.pin)
})
afterAll(core.close)
beforeEach(() => void jest.spyOn(console, 'log').mockImplementation())

const users = (...localUsers: string[]) => localUsers.map((username) => ({ username, keyLoginEnabled: true }))

test('the last to log in comes first, or whom the host wants', async () => {
  await Promise.all(['alice', 'bob', 'carol', 'alice', 'gone'].map(setMostRecentUsers))
  const login = openLogin(context)
  await login.dispatch(getPreviousUsers())
  expect(login.getState()).toMatchObject({ login: { username: 'alice' }, previousUsers: { usernameOnlyList: ['alice', 'carol', 'bob'], loaded: true } })

  const chosen = openLogin(context, { username: 'bob' })
  await chosen.dispatch(getPreviousUsers())
  expect(chosen.getState().login.username).toBe('bob')
})

test.each(['{"damaged', '{}', '[1, 2]'])('saved users show although the files beside them say %s', async (text) => {
  await textStore.write('recentUsers.json', text)
  await textStore.write('fingerprint.json', text)
  const login = openLogin(context)
  await login.dispatch(initializeLogin())
  expect(login.getState().scene.currentScene).toBe('PinScene')
  expect(login.getState().previousUsers.usernameOnlyList).toHaveLength(3)

  await setMostRecentUsers('carol')
  await login.dispatch(getPreviousUsers())
  expect(login.getState().previousUsers.startupUser?.username).toBe('carol')
})

const noPin = async (): Promise<boolean> => false
const unreadablePin = (): Promise<boolean> => Promise.reject(new Error('unreadable'))

test.each([
  ['LandingScene', { localUsers: [] }, 'FaceID'],
  ['PinScene', { localUsers: users('alice') }, null],
  ['PinScene', { localUsers: users('alice'), pinLoginEnabled: noPin }, 'FaceID'],
  ['PasswordScene', { localUsers: users('bob'), pinLoginEnabled: noPin }, 'FaceID'], // his key is missing
  ['PasswordScene', { localUsers: users('alice'), pinLoginEnabled: noPin }, null],
  ['PasswordScene', { localUsers: users('alice'), pinLoginEnabled: unreadablePin }, null],
] as const)('the first scene is %s', async (scene, changes, biometry) => {
  await textStore.write('fingerprint.json', '{"enabledUsers":["alice","bob"]}')
  await keychain.set('alice___key_loginkey', 'a login key')
  jest.mocked(biometrics.getType).mockResolvedValue(biometry)
  const login = openLogin({ ...context, ...changes } as ZelkContext, {
    customPermissionsFunction: () => {
      throw new Error('the host failed')
    },
  })
  await login.dispatch(initializeLogin())
  expect(login.getState().scene.currentScene).toBe(scene)
})

const message: ZelkLoginMessages = { loginId: '', otpResetPending: true, pendingVouchers: [], recovery2Corrupt: false }
const voucher = { voucherId: 'v', activates: new Date(), created: new Date(), ip: '', ipDescription: '' }

test('who is saved here and under attack is named, and picked by a tap', async () => {
  const messages = {
    stranger: message,
    bob: { ...message, pendingVouchers: [voucher] },
    carol: { ...message, otpResetPending: false },
    alice: { ...message, otpResetPending: false, pendingVouchers: [voucher] },
  }
  render(<OverlayHost />)
  const login = openLogin({ ...context, localUsers: users('alice', 'bob', 'carol'), fetchLoginMessages: async () => messages } as ZelkContext)
  await act(() => login.dispatch(initializeLogin()))
  const rows = await screen.findAllByText(/for account \w+$/)
  expect(rows.map((row) => row.props.children)).toEqual([
    '2-Factor reset requested for account bob',
    'Login request for new device for account bob',
    'Login request for new device for account alice',
  ])
  fireEvent.press(rows[2])
  expect(login.getState().login.username).toBe('alice')
})

test('what is still loading when the user logs in no longer shows', async () => {
  render(<OverlayHost />)
  const answer = Promise.resolve({ alice: message })
  const login = openLogin({ ...context, localUsers: users('alice'), fetchLoginMessages: () => answer } as ZelkContext)
  await act(async () => {
    const checked = login.dispatch(checkSecurityMessages())
    await answer
    login.dispatch({ type: 'LOGIN_SUCCEESS' })
    await checked
  })
  expect(screen.queryByText(/for account/)).toBeNull()

  jest.mocked(notificationPermission.check).mockResolvedValueOnce('blocked')
  await act(async () => {
    void login.dispatch(checkNotificationPermissions())
    await new Promise((resolve) => setTimeout(resolve))
  })
  expect(screen.queryByRole('button', { name: 'Enable' })).toBeNull()
})

test('notifications are offered until the user declines', async () => {
  render(<OverlayHost />)
  jest.mocked(notificationPermission.check).mockResolvedValue('blocked')
  const start = () => act(() => openLogin(context).dispatch(initializeLogin()))
  const answer = async (name: string) => {
    await start()
    fireEvent.press(await screen.findByRole('button', { name }))
    await waitForElementToBeRemoved(() => screen.queryByRole('button', { name }))
  }
  await answer('Enable')
  expect(links.openSettings).toHaveBeenCalledTimes(1)
  await answer('Cancel')
  await start()
  await textStore.write('notificationsPermisions.json', '{"damaged')
  await start()
  expect(screen.queryByRole('button', { name: 'Enable' })).toBeNull()
  expect(links.openSettings).toHaveBeenCalledTimes(1)
})
