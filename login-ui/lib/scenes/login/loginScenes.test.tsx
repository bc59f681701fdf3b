import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'

import type { ZelkAccount } from '../../../../core-shim/types/account'
import type { ZelkContext } from '../../../../core-shim/types/context'
import { PasswordError } from '../../../../core-shim/types/errors'
import { makeTestCore, testUser } from '../../../../wallet-core/testing/makeTestCore'
import { LoginScreen } from '../../components/LoginScreen'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { setCreated } from '../../testing/setCreated'

jest.mock('../../../../platform/textStore', () => ({ textStore: jest.requireActual('../../../../wallet-core/testing/memoryStore').memoryStore() }))
jest.mock('../../../../platform/biometrics', () => ({ biometrics: { getType: async () => null } }))
jest.mock('../../../../platform/notificationPermission', () => ({
  notificationPermission: { check: async () => 'granted', isRefreshBlocked: async () => false },
}))

const core = makeTestCore()
let context: ZelkContext
beforeAll(async () => {
  context = await core.makeContext()
  for (const name of ['alice', 'bob']) await setCreated(await context.createAccount(name, testUser.password, testUser.pin))
})
afterAll(core.close)
beforeEach(() => void jest.spyOn(console, 'log').mockImplementation())
afterEach(() => act(async () => OverlayHost.clear()))

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))
const typed = () => screen.getByRole('progressbar', { name: 'PIN' }).props['aria-valuenow']

async function openScreen(ownContext = context) {
  const onLogin = jest.fn()
  render(<LoginScreen accountOptions={{ pauseWallets: true }} context={ownContext} username="alice" onLogin={onLogin} />)
  await screen.findByRole('button', { name: 'Exit PIN' })
  return onLogin
}

const wait = (milliseconds: number) => act(async () => new Promise((resolve) => setTimeout(resolve, milliseconds)))

test('the keypad counts every touch, and the fourth digit logs in', async () => {
  const onLogin = await openScreen()
  press('Delete')
  expect(typed()).toBe(0)
  // two fingers, faster than the screen
  const keys = ['1', '9'].map((name) => screen.getByRole('button', { name }))
  act(() => keys.forEach((key) => key.props.onTouchStart({ nativeEvent: {} })))
  press('Delete')
  expect(typed()).toBe(1)

  for (const digit of '2345') press(digit)
  await act(async () => new Promise((resolve) => onLogin.mockImplementation(resolve)))
  expect(onLogin.mock.calls).toMatchObject([[{ username: 'alice' }, { isTouchSupported: false }]])
})

test('a lock-out holds the keypad until another user is picked', async () => {
  const loginWithPIN = jest.fn(async () => Promise.reject(new PasswordError({ wait_seconds: 30 })))
  await openScreen({ ...context, localUsers: context.localUsers, loginWithPIN })
  for (const digit of '9999') press(digit)
  await screen.findByText('Invalid PIN: Account locked for \n30 more seconds')
  press('1')
  expect(typed()).toBe(0)
  press('Exit PIN')
  await wait(300)
  press('Username')
  press('alice')
  screen.getByText(/^Invalid PIN: Account locked/)

  press('alice')
  press('bob')
  expect(screen.queryByText(/Invalid PIN/)).toBeNull()
  press('1')
  expect(typed()).toBe(1)
  expect(loginWithPIN).toHaveBeenCalledTimes(1)
})

test('a login that a recovery link replaced lets nobody in', async () => {
  let open = () => {}
  const opened: ZelkAccount[] = []
  const loginWithPIN: ZelkContext['loginWithPIN'] = async (...credentials) => {
    await new Promise<void>((resolve) => (open = resolve))
    opened.push(await context.loginWithPIN(...credentials))
    return opened[0]
  }
  const onLogin = jest.fn()
  const renderScreen = (key: number, recoveryLogin?: string) => (
    <LoginScreen key={key} accountOptions={{}} context={{ ...context, loginWithPIN }} recoveryLogin={recoveryLogin} username="alice" onLogin={onLogin} />
  )
  const { rerender } = render(renderScreen(0))
  await screen.findByRole('button', { name: 'Exit PIN' })
  for (const digit of testUser.pin) press(digit)
  await wait(400)
  rerender(renderScreen(1, 'TOKEN'))
  await act(async () => open())
  await waitFor(() => expect(opened).toMatchObject([{ loggedIn: false }]))
  expect(onLogin).not.toHaveBeenCalled()
})

describe('with a password', () => {
  test('a refusal shows until something is typed', async () => {
    const onLogin = await openScreen()
    press('Exit PIN')
    await wait(300)
    const field = await screen.findByLabelText('Password')
    fireEvent.changeText(field, 'wrong')
    fireEvent(field, 'submitEditing')
    await screen.findByText('Invalid password')
    fireEvent.changeText(field, testUser.password)
    expect(screen.queryByText('Invalid password')).toBeNull()
    press('Login')
    await act(async () => new Promise((resolve) => onLogin.mockImplementation(resolve)))
    expect(onLogin).toHaveBeenCalledTimes(1)
  })

  test('a lock-out says how long it lasts, and to the refused user alone', async () => {
    const refusals: ((error: Error) => void)[] = []
    const loginWithPassword = () => new Promise<never>((_resolve, reject) => refusals.push(reject))
    await openScreen({ ...context, localUsers: context.localUsers, loginWithPassword })
    press('Exit PIN')
    await wait(300)
    const refuse = async () => act(async () => refusals.shift()?.(new PasswordError({ wait_seconds: 30 })))
    press('Login')
    await refuse()
    screen.getByText('Account locked for 30 more seconds')
    await wait(1100)
    screen.getByText('Account locked for 29 more seconds')

    press('Login')
    fireEvent.changeText(screen.getByTestId('usernameFormField'), 'somebody else')
    await refuse()
    expect(screen.queryByText(/locked/)).toBeNull()
  })

  test('saved users are picked from the list, or removed once confirmed', async () => {
    await openScreen()
    press('Exit PIN')
    screen.getByTestId('shield') // from a second tap, meant for the scene before
    press('Username')
    for (const answer of ['Cancel', 'Delete']) {
      press('Delete bob')
      await screen.findByText(/Delete bob on this device/)
      press(answer)
      await wait(400)
    }
    expect(context.localUsers.map(({ username }) => username)).toEqual(['alice'])
    expect(screen.queryByRole('button', { name: 'bob' })).toBeNull()
    press('alice')
    screen.getByRole('button', { name: 'Exit PIN' })
  })
})
