import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'

import type { ZelkAccount } from '../../../../core-shim/types/account'
import type { ZelkContext } from '../../../../core-shim/types/context'
import { OtpError } from '../../../../core-shim/types/errors'
import type { ZelkPendingLogin } from '../../../../core-shim/types/loginRequests'
import { makeTestCore, testUser } from '../../../../wallet-core/testing/makeTestCore'
import { completeLogin, login } from '../../actions/login/login'
import { showResetModal } from '../../actions/otp/requestOtpReset'
import { retryWhenReady } from '../../actions/otp/retryWhenReady'
import { OtpRepairScreen, SecurityAlertsScreen } from '../../components/AccountScreens'
import { LoginScreen } from '../../components/LoginScreen'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { openLogin } from '../../testing/openLogin'

jest.mock('../../../../platform/textStore', () => ({ textStore: jest.requireActual('../../../../wallet-core/testing/memoryStore').memoryStore() }))
jest.mock('../../../../platform/biometrics', () => ({ biometrics: { getType: async () => null } }))
jest.mock('../../../../platform/notificationPermission', () => ({
  notificationPermission: { check: async () => 'granted', isRefreshBlocked: async () => false },
}))

const { username, password, pin } = testUser
const attempt = { type: 'password', username, password } as const
const core = makeTestCore()
const otherCore = makeTestCore()
let owner: ZelkAccount
beforeAll(async () => {
  const first = await core.signUp()
  owner = first.account
  await owner.enableOtp()
})
afterAll(async () => {
  await core.close()
  await otherCore.close()
})
beforeEach(() => void jest.spyOn(console, 'log').mockImplementation())
afterEach(() => act(async () => OverlayHost.clear()))

async function press(name: string): Promise<void> {
  await screen.findByRole('button', { name })
  await waitFor(() => expect(screen.queryAllByTestId('shield').length).toBe(0), { timeout: 3000 })
  await act(async () => void fireEvent.press(screen.getByRole('button', { name })))
}

/** A new device, with the last of its requests to be let in. */
async function addDevice() {
  const context = await core.addDevice().makeContext()
  const requests: ZelkPendingLogin[] = []
  const requestZelkLogin: ZelkContext['requestZelkLogin'] = async (options) => {
    requests.unshift(await context.requestZelkLogin(options))
    return requests[0]
  }
  const opened: ZelkAccount[] = []
  const loginWithPassword: ZelkContext['loginWithPassword'] = async (...credentials) => {
    opened.push(await context.loginWithPassword(...credentials))
    return opened[opened.length - 1]
  }
  return Object.assign(Object.create(context) as ZelkContext, { loginWithPassword, opened, requestZelkLogin, requests })
}

async function openRefused() {
  const context = await addDevice()
  const onLogin = jest.fn()
  render(<LoginScreen accountOptions={{}} context={context} onLogin={onLogin} />)
  await press('Already have an account? Sign in')
  fireEvent.changeText(await screen.findByTestId('usernameFormField'), username)
  fireEvent.changeText(screen.getByTestId('passwordFormField'), password)
  await press('Login')
  await screen.findByText(/does not have the right 2-factor code/)
  return { context, onLogin }
}
const approve = (account: ZelkAccount, { requests }: { requests: ZelkPendingLogin[] }) =>
  act(async () => (await account.fetchLobby(requests[0].id)).loginRequest?.approve())

test('of two ways that work at once, the first one counts', async () => {
  const context = await addDevice()
  const device = openLogin(context)
  device.dispatch({ type: 'AUTH_UPDATE_USERNAME', data: username })
  await expect(device.dispatch(login(attempt))).rejects.toMatchObject({ name: 'OtpError' })
  expect(device.getState().scene.currentScene).toBe('OtpScene')

  await owner.checkPassword('')
  await owner.approveVoucher(device.getState().login.otpError?.voucherId ?? '')
  const first = await context.loginWithPassword(username, password, { otp: owner.otpKey })
  const retry = device.dispatch(retryWhenReady(attempt))
  await waitFor(() => expect(device.getState().login.isLoggingIn).toBe(true))
  await Promise.all([retry, device.dispatch(completeLogin(first))])
  expect(device.onLogin).toHaveBeenCalledTimes(1)
  expect(context.opened).toHaveLength(2)
  expect(context.opened.find((account) => account.loggedIn)).toBe(device.onLogin.mock.calls[0][0])
  expect(context.opened.filter((account) => account.loggedIn)).toHaveLength(1)
})

test('a password that its owner has changed is tried once more, not until they are locked out', async () => {
  const context = await addDevice()
  const device = openLogin(context)
  device.dispatch({ type: 'AUTH_UPDATE_USERNAME', data: username })
  await expect(device.dispatch(login(attempt))).rejects.toMatchObject({ name: 'OtpError' })
  await owner.checkPassword('')
  await owner.approveVoucher(device.getState().login.otpError?.voucherId ?? '')
  await owner.changePassword('Another horse 2')
  await expect(device.dispatch(retryWhenReady(attempt))).rejects.toMatchObject({ name: 'PasswordError' })
  await device.dispatch(retryWhenReady(attempt))
  expect(device.getState().scene.currentScene).toBe('PasswordScene')
  await owner.changePassword(password)
})

test('a denied device whose reset is denied too may ask for another one', async () => {
  const context = await addDevice()
  const device = openLogin(context)
  const retry = () => device.dispatch(retryWhenReady(attempt))
  const shown = () => device.getState().login.otpResetDate ?? device.getState().login.otpError?.voucherActivates
  device.dispatch({ type: 'AUTH_UPDATE_USERNAME', data: username })
  await expect(device.dispatch(login(attempt))).rejects.toMatchObject({ name: 'OtpError' })
  await owner.checkPassword('')
  await owner.rejectVoucher(device.getState().login.otpError?.voucherId ?? '')
  await retry()
  expect(shown()).toBeUndefined()

  const resetDate = await context.requestOtpReset(username, device.getState().login.otpError?.resetToken ?? '')
  device.dispatch({ type: 'OTP_RESET_REQUEST', data: resetDate })
  const logIn = jest.spyOn(context, 'loginWithPassword')
  await retry()
  expect([shown(), logIn.mock.calls.length]).toEqual([resetDate, 0])
  await owner.cancelOtpReset()
  for (let i = 0; i < 3; i++) await retry()
  expect([shown(), logIn.mock.calls.length]).toEqual([undefined, 1])
})

test('the date of a reset is for the user who asked for it', async () => {
  const context = await addDevice()
  const device = openLogin(context)
  const refuse = (loginId: string) =>
    device.dispatch({ type: 'OTP_ERROR', data: { attempt, error: new OtpError({ login_id: loginId, otp_reset_auth: 'token' }) } })
  render(<OverlayHost />)
  for (const [next, expected] of [
    ['Ym9i', undefined],
    ['YWxpY2U=', new Date(5)],
  ] as const) {
    let answer = (_: Date) => {}
    context.requestOtpReset = () => new Promise((resolve) => (answer = resolve))
    refuse('YWxpY2U=')
    await act(async () => device.dispatch(showResetModal()))
    await press('Disable 2FA')
    refuse(next)
    await act(async () => answer(new Date(5)))
    expect(device.getState().login.otpResetDate).toEqual(expected)
    await waitFor(() => expect(screen.queryAllByRole('button', { name: 'Disable 2FA' }).length).toBe(0))
  }
})

test('the code of another device lets this one in', async () => {
  const { onLogin } = await openRefused()
  await press('Enter Backup Code')
  const field = await screen.findByLabelText('Backup Key')
  for (const code of ['no code', 'A'.repeat(26)]) {
    fireEvent.changeText(field, code)
    await press('Submit')
    await screen.findByText('Backup Key was incorrect')
  }
  fireEvent.changeText(field, owner.otpKey)
  await press('Submit')
  await waitFor(() => expect(onLogin.mock.calls).toMatchObject([[{ username }, {}]]))
  await waitFor(() => expect(screen.queryAllByLabelText('Backup Key').length).toBe(0))
})

test('a code that somebody else scanned lets no other account in', async () => {
  const { context, onLogin } = await openRefused()
  const stranger = await (await core.addDevice().makeContext()).createAccount('mallory', password, pin)
  for (const account of [stranger, owner]) {
    const [last] = context.requests
    await press('Scan QR code with another logged-in device')
    await waitFor(() => expect(context.requests[0]).not.toBe(last))
    await approve(account, context)
    if (account === stranger) await screen.findByText(/Scan this QR code with another device that is logged in to your account/)
  }
  await waitFor(() => expect(onLogin.mock.calls).toMatchObject([[{ username }, {}]]))
  expect(context.localUsers.map((user) => user.username)).toEqual([username])
})

test('an open account gets the code that it lacks by QR code', async () => {
  await owner.disableOtp()
  const context = await addDevice()
  const account = await context.loginWithPassword(username, password)
  await owner.enableOtp()
  const otpError = await account.changePin({ pin }).then(undefined, (error) => error)
  const onComplete = jest.fn()
  render(<OtpRepairScreen account={account} context={context} otpError={otpError} onComplete={onComplete} />)
  await press('Scan QR code with another logged-in device')
  await waitFor(() => expect(context.requests).toHaveLength(1))
  await approve(owner, context)
  await waitFor(() => expect(onComplete).toHaveBeenCalledTimes(1))
  expect(account).toMatchObject({ loggedIn: true, otpKey: owner.otpKey })
  await account.changePin({ pin })
})

test('an open account that its owner lets in from another device needs no more repair', async () => {
  await owner.disableOtp()
  const context = await addDevice()
  const account = await context.loginWithPassword(username, password)
  await owner.enableOtp()
  const otpError = await account.changePin({ pin }).then(undefined, (error) => error)
  const onComplete = jest.fn()
  render(<OtpRepairScreen account={account} context={context} otpError={otpError} onComplete={onComplete} />)
  await screen.findByText(/does not have the right 2-factor code/)
  await owner.checkPassword('')
  await owner.approveVoucher(otpError.voucherId)
  expect(onComplete).not.toHaveBeenCalled()
  await act(async () => void (await account.checkPassword(''))) // brings the news, as the account itself does now and then
  expect(onComplete).toHaveBeenCalledTimes(1)
})

test('who turns a device away chooses a new password and PIN', async () => {
  const { account, context } = await otherCore.signUp() // nobody else asks for this one
  await account.enableOtp()
  async function knock(deviceDescription: string): Promise<void> {
    const device = await otherCore.addDevice().makeContext({ deviceDescription })
    await device.loginWithPassword(username, password).catch(() => account.checkPassword('')) // which also brings the news
  }
  const onComplete = jest.fn()
  await knock('Own phone')
  const { unmount } = render(<SecurityAlertsScreen account={account} context={context} onComplete={onComplete} />)
  const start = Date.now()
  await press('It was me, grant access')
  expect(Date.now() - start).toBeGreaterThan(900) // or a finger could do it that was meant for something else
  await waitFor(() => expect(onComplete).toHaveBeenCalledTimes(1))
  unmount()

  await knock('Stranger')
  render(<SecurityAlertsScreen account={account} context={context} onComplete={onComplete} />)
  await screen.findByText(/Device: Stranger/)
  await press('Not me, deny all')
  await screen.findByText('Change Password')
  await knock('Stranger with another phone')
  await press('SKIP')
  fireEvent.changeText(await screen.findByLabelText('PIN'), pin)
  await press('Done')
  await screen.findByText('PIN Successfully Changed')
  await press('OK')
  await screen.findByText(/Device: Stranger with another phone/)
  expect(onComplete).toHaveBeenCalledTimes(1)
  await press('It was me, grant access')
  await waitFor(() => expect(onComplete).toHaveBeenCalledTimes(2))
  expect(account.pendingVouchers).toEqual([])
})
