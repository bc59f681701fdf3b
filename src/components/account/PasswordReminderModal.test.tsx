import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { PasswordReminderModal } from './PasswordReminderModal'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { Actions } from '../../navigation/Actions'
import { CHANGE_PASSWORD } from '../../navigation/sceneKeys'
import { makeStore } from '../../state/makeStore'
import { OverlayHost } from '../themed/OverlayHost'

const checkPassword = jest.fn(async (password: string) => password === 'right')
const handleResult = jest.fn()
let store: ReturnType<typeof makeStore>

beforeEach(async () => {
  handleResult.mockClear()
  store = makeStore()
  store.dispatch({ type: 'LOGIN', data: { checkPassword, currencyConfig: {} } as Partial<ZelkAccount> as ZelkAccount })
  render(
    <Provider store={store}>
      <OverlayHost />
    </Provider>,
  )
  await act(async () => void OverlayHost.show((bridge) => <PasswordReminderModal bridge={bridge} />).then(handleResult))
})
const press = (name: string) => act(async () => void fireEvent.press(screen.getByRole('button', { name })))
const getReminder = () => store.getState().ui.passwordReminder

test('only the right password ends it, and counts', async () => {
  fireEvent.changeText(screen.getByLabelText('Password'), 'wrong')
  await press('Check Password')
  expect(screen.getByText('Invalid Password')).toBeTruthy()
  expect(handleResult).not.toHaveBeenCalled()

  fireEvent.changeText(screen.getByLabelText('Password'), 'right')
  await press('Check Password')
  expect(screen.getByText('Great job remembering your password.')).toBeTruthy()
  expect(handleResult).toHaveBeenCalled()
  expect(getReminder().passwordUseCount).toBe(1)
})

test('whoever forgot the password chooses a new one', async () => {
  const jump = jest.spyOn(Actions, 'jump').mockImplementation(() => {})
  store.dispatch({ type: 'PASSWORD_USED' })
  await press('I forgot, change password')
  expect(handleResult).toHaveBeenCalled()
  expect(jump.mock.calls).toEqual([[CHANGE_PASSWORD]])
  expect(getReminder().passwordUseCount).toBe(0)
})

test('it stays while it checks, but a logout closes it even then', async () => {
  let answer = (isRight: boolean) => {}
  checkPassword.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  await press('Check Password')
  await press('Cancel')
  expect(handleResult).not.toHaveBeenCalled()

  await act(async () => {
    OverlayHost.clear()
    store.dispatch({ type: 'LOGOUT', data: {} })
  })
  expect(handleResult).toHaveBeenCalled()
  await act(async () => answer(true))
  expect(getReminder().passwordUseCount).toBe(0)
})
