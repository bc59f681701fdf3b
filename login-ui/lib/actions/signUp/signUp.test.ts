/*
 * Drives the sign-up actions through a real store against a test core, from the typed fields to
 * the account that the host receives. The tests share one context, and accounts made in it stay,
 * so each test that creates one uses a name of its own. Their order counts: "bob" must still be
 * free when the name check runs, and is taken by the test after it.
 */
import { confirmAndFinish, createUser } from './createUser'
import { checkUsernameForAvailabilty, validateConfirmPassword, validatePassword, validatePin, validateUsername } from './signUpFields'
import type { ZelkContext } from '../../../../core-shim/types/context'
import { makeTestCore, testUser } from '../../../../wallet-core/testing/makeTestCore'
import { selectLocale } from '../../locales/strings'
import { openLogin } from '../../testing/openLogin'
import { login } from '../login/login'

// Jest lifts these calls above the imports, so the factory loads the memory store itself instead
// of using an imported name.
jest.mock('../../../../platform/textStore', () => ({ textStore: jest.requireActual('../../../../wallet-core/testing/memoryStore').memoryStore() }))
jest.mock('../../../../platform/biometrics', () => ({ biometrics: { getType: async () => null } }))

const core = makeTestCore()
let context: ZelkContext
beforeAll(async () => {
  ;({ context } = await core.signUp())
})
afterAll(core.close)
// The actions log the errors they catch, and several tests cause such errors on purpose.
beforeEach(() => void jest.spyOn(console, 'log').mockImplementation())

const bob = { username: 'bob', password: testUser.password, pin: '4321' }

// Four blanks are long enough by count yet refused as too short, so blanks alone are no name. "é"
// breaks both rules, and the message about ASCII comes first.
test.each([
  ['ab', 'Minimum 3 characters'],
  ['abc', null],
  ['    ', 'Minimum 3 characters'],
  ['abé', 'Must only be ascii characters'],
  ['é', 'Must only be ascii characters'],
])('the name "%s": %s', (username, usernameErrorMessage) => {
  const screen = openLogin(context)
  screen.dispatch(validateUsername(username))
  expect(screen.getState().create).toMatchObject({ username, usernameErrorMessage })
})

test('a PIN has four digits, and a fifth is left out', () => {
  const screen = openLogin(context)
  screen.dispatch(validatePin('12'))
  expect(screen.getState().create).toMatchObject({ pin: '12', pinErrorMessage: 'PIN must be four digits' })
  screen.dispatch(validatePin('1234'))
  // The valid PIN comes first, so the extra digit must leave both "1234" and the empty error as
  // they were.
  screen.dispatch(validatePin('12345'))
  expect(screen.getState().create).toMatchObject({ pin: '1234', pinErrorMessage: null })
})

// "Password12" has exactly ten characters, the least that the length rule accepts. It passes
// although its estimate is short: the advice to choose a stronger one is no error.
test.each([
  ['Password12', null, 'It would take 19 minutes to crack your password\nWe recommend choosing a stronger password'],
  ['Correct77Horse-Battery', null, 'It would take 100 years to crack your password'],
  ['abc', "Password doesn't meet requirements", 'It would take 1 second to crack your password\nWe recommend choosing a stronger password'],
])('the password "%s" is judged', async (password, createPasswordErrorMessage, secondsToCrack) => {
  const screen = openLogin(context)
  const judged = screen.dispatch(validatePassword(password))
  expect(screen.getState().create).toMatchObject({ password, createPasswordErrorMessage })
  // Read before the promise is awaited: the rules are judged at once, only the estimate comes
  // later. For "abc" the row is false, true, false, false.
  expect(screen.getState().passwordStatus?.list.map((row) => row.value)).toEqual([password.length >= 10, true, password !== 'abc', password !== 'abc'])
  await judged
  expect(screen.getState().passwordStatus).toMatchObject({ passed: createPasswordErrorMessage == null, secondsToCrack })

  screen.dispatch(validateConfirmPassword('other'))
  expect(screen.getState().create.confirmPasswordErrorMessage).toBe('Does not match password')
  screen.dispatch(validateConfirmPassword(password))
  expect(screen.getState().create.confirmPasswordErrorMessage).toBeNull()
})

test('two passwords that were made equal by correcting the first one match', () => {
  const screen = openLogin(context)
  void screen.dispatch(validatePassword('Corect horse 1'))
  screen.dispatch(validateConfirmPassword('Correct horse 1'))
  // The second field is not touched again, so validatePassword must compare the two anew each
  // time: "Corrct" still differs, "Correct" matches.
  const errors = ['Corrct horse 1', 'Correct horse 1'].map((password) => {
    void screen.dispatch(validatePassword(password))
    return screen.getState().create.confirmPasswordErrorMessage
  })
  expect(errors).toEqual(['Does not match password', null])
})

test('a free name leads on, a taken one stays, and an answer for an earlier one is dropped', async () => {
  const screen = openLogin(context)
  const check = async (username: string, typedMeanwhile = username) => {
    // An answer is dropped on any other scene, so each check starts from this one.
    screen.dispatch({ type: 'NEW_ACCOUNT_USERNAME' })
    screen.dispatch(validateUsername(username))
    const checked = screen.dispatch(checkUsernameForAvailabilty(username))
    // Typed while the request runs: the answer for "bob" then finds "bobby" in the store, and
    // changes neither scene nor error.
    if (typedMeanwhile !== username) screen.dispatch(validateUsername(typedMeanwhile))
    await checked
    const { create, scene } = screen.getState()
    return [scene.currentScene, create.username, create.usernameErrorMessage]
  }
  expect(await check(testUser.username)).toEqual(['NewAccountUsernameScene', 'alice', 'Username already exists'])
  expect(await check('bob', 'bobby')).toEqual(['NewAccountUsernameScene', 'bobby', null])
  expect(await check('bob')).toEqual(['NewAccountPasswordScene', 'bob', null])
})

test('a new account is reviewed, even when a note about it fails, and handed over once', async () => {
  // The account is really created; only its setItem rejects, which createUser reaches after the
  // review scene is up.
  const brokenNotes = async (...credentials: Parameters<ZelkContext['createAccount']>) => {
    const account = await context.createAccount(...credentials)
    return { ...account, dataStore: { ...account.dataStore, setItem: () => Promise.reject(new Error('disk full')) } }
  }
  const screen = openLogin({ ...context, createAccount: brokenNotes })
  // The first call sets the waiting scene before its first await, so the second one returns at
  // once. Were it to go on, it would ask for "bob" twice and leave an error.
  await Promise.all([screen.dispatch(createUser(bob)), screen.dispatch(createUser(bob))])
  expect(screen.getState()).toMatchObject({ create: { createErrorMessage: null }, scene: { currentScene: 'NewAccountReviewScene' } })

  screen.dispatch(confirmAndFinish())
  screen.dispatch(confirmAndFinish())
  // The nested list stands for one call with one argument, so a second handover would fail here.
  expect(screen.onLogin.mock.calls).toEqual([[expect.objectContaining({ username: 'bob' })]])
})

test('the time of creation is noted', async () => {
  const screen = openLogin(context)
  await screen.dispatch(createUser({ ...bob, username: 'carol' }))
  // With nothing stored this is NaN, which is not less than 5000, so the test fails then too.
  const createdAt = Number(await screen.getState().account?.dataStore.getItem('app.zelk.login', 'createdAt'))
  expect(Math.abs(Date.now() - createdAt)).toBeLessThan(5000)
})

test('a refused account leads back to its name, and the next try works', async () => {
  const screen = openLogin(context)
  // The name of the shared test user is taken. The try with "dave" works only if this failure has
  // left the waiting scene and ended the running login.
  await screen.dispatch(createUser({ ...bob, username: testUser.username }))
  expect(screen.getState()).toMatchObject({ create: { createErrorMessage: expect.any(String) }, scene: { currentScene: 'NewAccountUsernameScene' } })
  await screen.dispatch(createUser({ ...bob, username: 'dave' }))
  expect(screen.getState().scene.currentScene).toBe('NewAccountReviewScene')
})

test('a login that fails behind the sign-up does not keep it from creating the account', async () => {
  const screen = openLogin(context)
  // Not awaited here, so the login is still under way when createUser starts. The expectation
  // below takes hold of the promise at once, and its rejection does not go unhandled.
  const failing = screen.dispatch(login({ type: 'password', username: testUser.username, password: 'wrong' }))
  await Promise.all([expect(failing).rejects.toThrow(), screen.dispatch(createUser({ ...bob, username: 'erin' }))])
  expect(screen.getState().scene.currentScene).toBe('NewAccountReviewScene')
})

test('how long a password would last is told in the language of the texts', async () => {
  // The locale is not bound to one screen, and the tests above expect English texts, so this one
  // stays last.
  await selectLocale('de-AT')
  const screen = openLogin(context)
  await screen.dispatch(validatePassword('Password12'))
  expect(screen.getState().passwordStatus?.secondsToCrack).toContain('Es würde 19 Minuten dauern')
})
