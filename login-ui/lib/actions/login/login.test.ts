/*
 * Tests the login actions from the first dispatch to the host's onLogin, on a test core with
 * mocked storage and biometrics. The core's account, textStore and keychain are shared by the
 * whole file, so biometric settings left by one test are there for the next. Each openLogin starts
 * with a fresh screen state on top of them.
 */
import { login } from './login'
import { loginWithPin } from './loginWithPin'
import { loginWithTouch } from './loginWithTouch'
import { deleteUserFromDevice } from './offerUserRemoval'
import type { ZelkAccount } from '../../../../core-shim/types/account'
import type { ZelkContext } from '../../../../core-shim/types/context'
import { NetworkError, PasswordError, UsernameError } from '../../../../core-shim/types/errors'
import { biometrics } from '../../../../platform/biometrics'
import { keychain } from '../../../../platform/keychain'
import { textStore } from '../../../../platform/textStore'
import { makeTestCore, testUser } from '../../../../wallet-core/testing/makeTestCore'
import { disableTouchId, isTouchEnabled } from '../../helpers/touchId'
import { openLogin } from '../../testing/openLogin'
import { setCreated } from '../../testing/setCreated'
import { getPreviousUsers } from '../startUp/getPreviousUsers'

// Jest lifts these mocks above the imports, so the factories load what they need themselves
// through requireActual.
jest.mock('../../../../platform/textStore', () => ({ textStore: jest.requireActual('../../../../wallet-core/testing/memoryStore').memoryStore() }))
jest.mock('../../../../platform/keychain', () => jest.requireActual('../../../../platform/keychain.web'))
// The prompt is accepted unless a test overrides the answer.
jest.mock('../../../../platform/biometrics', () => ({ biometrics: { authenticate: jest.fn(async () => true), getType: jest.fn(async () => 'TouchID') } }))

const { username, password, pin } = testUser
/**
 * The keychain entry that holds the user's login key; tests read and overwrite it directly.
 */
const keyName = `${username}___key_loginkey`
const core = makeTestCore()
let context: ZelkContext
beforeAll(async () => {
  const first = await core.signUp()
  context = first.context
  // Without a creation time checkOtpReminder would make its first offer at once, and the logins
  // below would wait for an answer to that dialog.
  await setCreated(first.account)
})
afterAll(core.close)
beforeEach(() => {
  // The fake clock moves along with real time, so the pause before a PIN login ends by itself, and
  // a test can still jump ahead.
  jest.useFakeTimers({ advanceTimers: true })
  jest.spyOn(console, 'log').mockImplementation()
})
afterEach(() => jest.useRealTimers())

const failing = (error: Error): ZelkContext => ({ ...context, loginWithPIN: () => Promise.reject(error), localUsers: context.localUsers })

/** The PIN scene's store, with the four digits typed. */
function typePin(screen: ReturnType<typeof openLogin>, digits = pin) {
  // The user comes first, because a change of user clears the typed PIN.
  screen.dispatch({ type: 'AUTH_UPDATE_USERNAME', data: username })
  screen.dispatch({ type: 'AUTH_UPDATE_PIN', data: digits })
  return screen.dispatch(loginWithPin(username, digits))
}

test('a PIN hands the account to the host, and biometric login is on from then on', async () => {
  const screen = openLogin(context)
  await typePin(screen)
  const [[account, touchIdInfo]] = screen.onLogin.mock.calls
  expect(account).toMatchObject({ username, loggedIn: true })
  expect(touchIdInfo).toEqual({ isTouchSupported: true, isTouchEnabled: true })
  expect(screen.getState().login).toMatchObject({ loginSuccess: true })
  expect(await keychain.get(keyName)).toBe(account.loginKey)

  // watchLogout answers the logout with RESET_APP, which starts the screen anew but keeps the
  // username.
  await account.logout()
  expect(screen.getState()).toMatchObject({ login: { username, isLoggingIn: false, loginSuccess: false }, scene: { currentScene: 'LoadingScene' } })
})

test('one login at a time, and the host gets one account', async () => {
  const screen = openLogin(context)
  const attempt = { type: 'password', username, password } as const
  // The first dispatch sets isLoggingIn before it waits for the core, so the other three return
  // without a login of their own.
  await Promise.all([screen.dispatch(login(attempt)), screen.dispatch(login(attempt)), typePin(screen), screen.dispatch(loginWithTouch(username))])
  await screen.dispatch(login(attempt))
  expect(screen.onLogin).toHaveBeenCalledTimes(1)
})

test('a login goes on when the notes beside it fail', async () => {
  // The notes made beside a login go to this store, and their failure must not keep the account
  // from the host.
  const write = jest.spyOn(textStore, 'write').mockRejectedValue(new Error('disk full'))
  const screen = openLogin(context)
  await screen.dispatch(login({ type: 'password', username, password }))
  write.mockRestore()
  expect(screen.onLogin).toHaveBeenCalledTimes(1)
})

test('a refused password rejects and leaves the form ready', async () => {
  const screen = openLogin(context)
  await expect(screen.dispatch(login({ type: 'password', username, password: 'wrong' }))).rejects.toMatchObject({ name: 'PasswordError' })
  // If this stayed true, runLogin would ignore the retry below without an error.
  expect(screen.getState().login.isLoggingIn).toBe(false)
  await screen.dispatch(login({ type: 'password', username, password }))
  expect(screen.onLogin).toHaveBeenCalledTimes(1)
})

// The first two errors are replaced by fixed texts. A network error keeps its own message, here
// "Offline.", and the hint about the password is added to it.
test.each([
  ['Invalid PIN', new PasswordError()],
  ['PIN is not enabled for this account', new UsernameError()],
  ['Offline. You may still log into your account with username and password.', new NetworkError('Offline.')],
])('a refusal shows "%s" and gives the keypad back', async (errorMessage, error) => {
  const screen = openLogin(failing(error))
  await typePin(screen)
  expect(screen.getState().login).toMatchObject({ errorMessage, isLoggingIn: false, pin: '', wait: 0 })
})

test('a lock-out counts down, and another user ends it', async () => {
  const screen = openLogin(failing(new PasswordError({ wait_seconds: 3 })))
  await typePin(screen)
  // Each pass checks and then lets a second go by. The second 0 shows that the countdown stops
  // there and leaves the message in place.
  for (const wait of [3, 2, 1, 0, 0]) {
    expect(screen.getState().login).toMatchObject({ errorMessage: 'Invalid PIN', wait })
    await jest.advanceTimersByTimeAsync(1000)
  }
  await typePin(screen)
  // Picking bob sets wait to 0, so processWait finds a number that is not its own and ends without
  // writing its message into bob's form.
  screen.dispatch({ type: 'AUTH_UPDATE_USERNAME', data: 'bob' })
  await jest.advanceTimersByTimeAsync(1000)
  expect(screen.getState().login).toMatchObject({ errorMessage: null, username: 'bob', wait: 0 })
})

test('a lock-out also runs out while the app sleeps', async () => {
  const screen = openLogin(failing(new PasswordError({ wait_seconds: 300 })))
  await typePin(screen)
  // Moving the system time fires no timers, as when the app is suspended. After one more second
  // 291 of the 300 are gone, so about 9 are left, where counting ticks alone would leave 299.
  jest.setSystemTime(Date.now() + 290_000)
  await jest.advanceTimersByTimeAsync(1000)
  expect(screen.getState().login.wait).toBeLessThan(10)
  // Now the end lies in the past, and the negative rest is held at 0.
  jest.setSystemTime(Date.now() + 60_000)
  await jest.advanceTimersByTimeAsync(1000)
  expect(screen.getState().login.wait).toBe(0)
})

test('what was typed for one user, or went wrong for them, never counts for the next', async () => {
  const screen = openLogin(failing(new PasswordError({ wait_seconds: 3 })))
  // Not awaited: the attempt is still under way when the user changes.
  const attempt = typePin(screen)
  screen.dispatch({ type: 'AUTH_UPDATE_USERNAME', data: 'bob' })
  expect(screen.getState().login.pin).toBe('')
  await attempt
  // loginWithPin sees that the username is no longer the one it began with and drops both the
  // message and the lock-out.
  expect(screen.getState().login).toMatchObject({ errorMessage: null, isLoggingIn: false, wait: 0 })

  screen.dispatch({ type: 'AUTH_UPDATE_PIN', data: '12' })
  // Loading the previous users selects the saved user again, so the two digits typed for bob must
  // go.
  await screen.dispatch(getPreviousUsers())
  expect(screen.getState().login).toMatchObject({ pin: '', username })
})

test.each([
  ['who has chosen another user', { type: 'AUTH_UPDATE_USERNAME', data: 'bob' }],
  ['who signs up', { type: 'NEW_ACCOUNT_WELCOME' }],
] as const)('a slow login lets nobody in %s', async (_, action) => {
  const opened: ZelkAccount[] = []
  const loginWithPIN: ZelkContext['loginWithPIN'] = async (...credentials) => {
    // Keeps hold of the opened account, since the host never gets to see it.
    opened.push(await context.loginWithPIN(...credentials))
    return opened[0]
  }
  const screen = openLogin({ ...context, loginWithPIN })
  const attempt = typePin(screen)
  screen.dispatch(action)
  await attempt
  // runLogin finds another username, or a scene of the sign-up, once the core answers, and logs
  // the account out instead of handing it over.
  expect(opened).toMatchObject([{ loggedIn: false }])
  expect(screen.getState().login).toMatchObject({ isLoggingIn: false, gotIn: false })
  expect(screen.onLogin).not.toHaveBeenCalled()
})

test('a finger logs in, unless the user declines or has turned it off', async () => {
  const screen = openLogin(context)
  jest.mocked(biometrics.authenticate).mockResolvedValueOnce(false)
  await screen.dispatch(loginWithTouch(username))
  // bob has no biometric login here, so there is no key to log in with.
  await screen.dispatch(loginWithTouch('bob'))
  expect(screen.onLogin).not.toHaveBeenCalled()
  expect(screen.getState().login.isLoggingIn).toBe(false)
  // Relies on the login key that earlier logins in this file left in the keychain.
  await screen.dispatch(loginWithTouch(username))
  expect(screen.onLogin).toHaveBeenCalledTimes(1)

  const [[account]] = screen.onLogin.mock.calls
  await disableTouchId(account)
  expect(await keychain.get(keyName)).toBeNull()
  const next = openLogin(context)
  await next.dispatch(loginWithTouch(username))
  expect(next.onLogin).not.toHaveBeenCalled()
  // A login by password must not turn biometrics on again once the user has turned them off.
  await next.dispatch(login({ type: 'password', username, password }))
  expect(next.onLogin).toHaveBeenCalledWith(expect.anything(), { isTouchSupported: true, isTouchEnabled: false })
})

test('a failed biometric login gives the keypad back', async () => {
  // Turns biometric login back on after the test above, with a key that the core refuses.
  await textStore.write('fingerprint.json', JSON.stringify({ enabledUsers: [username] }))
  await keychain.set(keyName, 'an outdated key')
  const screen = openLogin(context)
  // Unlike loginWithPin, this action passes the error on to its caller.
  await expect(screen.dispatch(loginWithTouch(username))).rejects.toMatchObject({ name: 'PasswordError' })
  expect(screen.getState().login.isLoggingIn).toBe(false)
})

test('removing a user leaves nothing to log in with', async () => {
  // A second device has a context of its own, while textStore and keychain remain the ones shared
  // by this file.
  const device = core.addDevice()
  const screen = openLogin(await device.makeContext())
  await screen.dispatch(login({ type: 'password', username, password }))
  await screen.dispatch(getPreviousUsers())
  expect(screen.getState().previousUsers).toMatchObject({ usernameOnlyList: [username], startupUser: { username, pinEnabled: true, touchEnabled: true } })

  await screen.dispatch(deleteUserFromDevice(username))
  // toEqual passes over undefined keys, so startupUser may be missing or undefined.
  expect(screen.getState().previousUsers).toEqual({ userList: [], usernameOnlyList: [], loaded: true })
  expect(await keychain.get(keyName)).toBeNull()
  expect(await isTouchEnabled(username)).toBe(false)
})
