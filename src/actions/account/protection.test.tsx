import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'

import { checkPasswordRecovery } from './checkPasswordRecovery'
import { handleOtpError } from './handleOtpError'
import { logoutRequest } from './logoutRequest'
import type { OtpError } from '../../../core-shim/types/errors'
import { testUser } from '../../../wallet-core/testing/makeTestCore'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { Actions } from '../../navigation/Actions'
import { OTP_REPAIR_SCENE, RECOVER_PASSWORD } from '../../navigation/sceneKeys'
import { getSyncedSettings } from '../../state/settings/syncedSettings'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'
import { updateExchangeRates } from '../rates/updateExchangeRates'
import { showReEnableOtpModal } from '../settings/showReEnableOtpModal'
import { updateWalletsRequest } from '../wallets/updateWalletsRequest'

const { password, username } = testUser
const push = jest.spyOn(Actions, 'push').mockImplementation(() => {})
let open: TestAccount
beforeAll(async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  open = await openTestAccount()
})
beforeEach(() => {
  push.mockClear()
  render(<OverlayHost />)
})
afterAll(() => open.core.close())
const press = async (name: string) => {
  const button = await screen.findByRole('button', { name })
  await act(async () => void fireEvent.press(button))
}

test('a growing balance asks for password recovery, once at each level and one at a time', async () => {
  const { account, store, walletOf } = open
  const wallet = walletOf('bitcoin')
  await wallet.changePaused(false)
  await waitFor(() => expect(wallet.balances.BTC).toBe('1000000')) // some 400 dollars
  await store.dispatch(updateWalletsRequest())
  await store.dispatch(updateExchangeRates())

  const check = () => act(async () => void store.dispatch(checkPasswordRecovery()))
  store.dispatch({ type: 'START_SHIFT_TRANSACTION' })
  await check()
  expect(store.getState().ui.settings.passwordRecoveryRemindersShown).toMatchObject({ 20: false }) // the end of an exchange shows first
  store.dispatch({ type: 'DONE_SHIFT_TRANSACTION' })
  await act(async () => void OverlayHost.show<'first' | undefined>((bridge) => <ButtonsModal bridge={bridge} buttons={{ first: { label: 'First' } }} />))
  await check()
  expect(screen.queryByText('Later')).toBeNull() // two questions at once
  await press('First')
  await check()
  await press('Later')
  await waitFor(async () => expect((await getSyncedSettings(account)).passwordRecoveryRemindersShown).toMatchObject({ 20: true, 200: false }))
  expect(push).not.toHaveBeenCalled()

  await waitFor(() => expect(screen.queryByText('Later')).toBeNull())
  await check()
  await press('Set Up Now')
  expect(push.mock.calls).toEqual([[RECOVER_PASSWORD]])
  await check() // 2000 dollars aren't reached
  expect(store.getState().ui.settings.passwordRecoveryRemindersShown).toMatchObject({ 200: true, 2000: false })
})

test('only a button answers whoever wants two-factor protection switched off', async () => {
  const { account, core, store } = open
  await account.enableOtp()
  const stranger = await core.addDevice().makeContext()
  const refuse = async (): Promise<OtpError> =>
    await stranger.loginWithPassword(username, password).then(
      () => Promise.reject(new Error('It got in')),
      (error) => error,
    )
  const { voucherId = '' } = await refuse()
  await account.rejectVoucher(voucherId)
  await stranger.requestOtpReset(username, (await refuse()).resetToken!)
  await account.checkPassword('') // hears from the server
  expect(account.otpResetDate).toBeDefined()

  const ask = () => act(async () => void store.dispatch(showReEnableOtpModal()))
  await ask()
  await screen.findByText('Keep 2FA')
  await act(async () => OverlayHost.clear())
  expect([account.otpKey, account.otpResetDate]).toEqual([expect.any(String), expect.any(Date)])

  await ask()
  await press('Keep 2FA')
  await waitFor(() => expect(account.otpResetDate).toBeUndefined())
  expect(account.otpKey).toBeDefined()
})

test('a device that lost its standing says so once in each login', () => {
  const { store } = open
  const otpError = { name: 'OtpError' } as OtpError
  store.dispatch(handleOtpError(otpError))
  store.dispatch(handleOtpError(otpError))
  store.dispatch(logoutRequest())
  store.dispatch(handleOtpError(otpError))
  expect(push.mock.calls).toEqual([[OTP_REPAIR_SCENE, { otpError }]])
})
