import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'

import type { ZelkAccount } from '../../../../core-shim/types/account'
import type { ZelkContext } from '../../../../core-shim/types/context'
import { makeTestCore, testUser } from '../../../../wallet-core/testing/makeTestCore'
import { PasswordRecoveryScreen } from '../../components/AccountScreens'
import { LoginScreen } from '../../components/LoginScreen'
import { OverlayHost } from '../../components/themed/OverlayHost'

jest.mock('../../../../platform/textStore', () => ({ textStore: jest.requireActual('../../../../wallet-core/testing/memoryStore').memoryStore() }))
jest.mock('../../../../platform/biometrics', () => ({ biometrics: { getType: async () => null } }))
jest.mock('../../../../platform/share', () => ({ share: jest.fn() }))
jest.mock('../../../../platform/notificationPermission', () => ({
  notificationPermission: { check: async () => 'granted', isRefreshBlocked: async () => false },
}))

const { username } = testUser
const answers = ['Long Road 5', 'Ms Smith']
const core = makeTestCore()
let context: ZelkContext
let account: ZelkAccount
beforeAll(async () => {
  ;({ context, account } = await core.signUp())
})
afterAll(core.close)
beforeEach(() => void jest.spyOn(console, 'log').mockImplementation())
afterEach(() => act(async () => OverlayHost.clear()))

const expectNoShield = () => waitFor(() => expect(screen.queryAllByTestId('shield').length).toBe(0))
async function press(name: string | RegExp): Promise<void> {
  await screen.findByRole('button', { name })
  await expectNoShield()
  await act(async () => void fireEvent.press(screen.getByRole('button', { name })))
}
async function typeAnswers(texts: string[]): Promise<void> {
  await screen.findAllByLabelText('Your Answer')
  texts.forEach((text, slot) => fireEvent.changeText(screen.getAllByLabelText('Your Answer')[slot], text))
}

test('two questions, two answers and the key bring a user back in, who then chooses a new password and PIN', async () => {
  const onComplete = jest.fn()
  const { share } = jest.requireMock('../../../../platform/share')
  const setUp = render(<PasswordRecoveryScreen account={account} context={context} onComplete={onComplete} />)
  await press('Done')
  expect(screen.getAllByText('Answers should be minimum of 4 characters')).toHaveLength(2)
  for (const question of [/^What is the first and last name of your first love/, /^What is the full title/]) {
    await expectNoShield()
    fireEvent.press(screen.getAllByText(/Choose recovery question/)[0])
    screen.getByTestId('shield') // from the second half of a double press
    await press(question)
  }
  await typeAnswers([answers[0], 'a   ']) // blanks at the end don't count
  await press('Done')
  expect(screen.getAllByText('Answers should be minimum of 4 characters')).toHaveLength(1)
  await typeAnswers(answers)
  await press('Done')
  share.mockRejectedValueOnce(Object.assign(new Error('Too late'), { name: 'NotAllowedError' }))
  await press('Confirm & Share')
  const [message] = await waitFor(() => share.mock.calls[0])
  await screen.findByText(message)
  expect(onComplete).not.toHaveBeenCalled()
  await press('OK')
  await waitFor(() => expect(onComplete).toHaveBeenCalledTimes(1))
  expect(message).toContain(`\nal***\n iOS: zelk://recovery?token=${account.recoveryKey}\n Android: https://`)
  setUp.unmount()

  const onLogin = jest.fn()
  const newDevice = await core.addDevice().makeContext()
  render(<LoginScreen accountOptions={{}} context={newDevice} recoveryLogin={account.recoveryKey} onLogin={onLogin} />)
  const name = await screen.findByLabelText('Username')
  fireEvent.changeText(name, 'bob')
  await press('Submit')
  await screen.findByText(/Invalid recovery link or username does not exist/)
  fireEvent.changeText(name, username)
  await press('Submit')

  await screen.findByText(/^What is the full title/)
  await typeAnswers([answers[1], answers[0]])
  await press('Submit')
  await screen.findByText('The answers you provided are incorrect.')
  await typeAnswers(answers)
  await press('Submit')
  await press('OK')

  for (const label of ['New Password', 'Re-enter New Password']) fireEvent.changeText(await screen.findByLabelText(label), 'Another horse 2')
  await press('Done')
  expect(onLogin).not.toHaveBeenCalled()
  fireEvent.changeText(await screen.findByLabelText('PIN'), '٤٣٢١')
  await press('Done')
  await screen.findByText('Password and PIN successfully changed.')
  await press('OK')
  await waitFor(() => expect(onLogin.mock.calls).toMatchObject([[{ username, recoveryLogin: true }, {}]]))
  await newDevice.loginWithPassword(username, 'Another horse 2')
  await newDevice.loginWithPIN(username, '4321')
})
