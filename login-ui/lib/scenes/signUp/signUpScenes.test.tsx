/*
 * Runs the sign-up scenes against a store from openLogin and a context from a test core. The tests
 * jump to a scene by dispatching its action, then use the fields and boxes by label or role and
 * compare the screen, the store and the recorded calls. Both share one context, but each opens a
 * store of its own.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { SignUpScenes } from './SignUpScenes'
import type { ZelkContext } from '../../../../core-shim/types/context'
import { showSystemAlert } from '../../../../platform/systemAlert'
import { GlobalAnalytics } from '../../../../ui-kit/GlobalAnalytics'
import { makeTestCore, testUser } from '../../../../wallet-core/testing/makeTestCore'
import { StoreContext, useSelector } from '../../state/hooks'
import { openLogin } from '../../testing/openLogin'

// Jest lifts this above the imports, so the terms scene gets the mock as well.
jest.mock('../../../../platform/systemAlert', () => ({ showSystemAlert: jest.fn() }))

const core = makeTestCore()
let context: ZelkContext
beforeAll(async () => {
  context = await core.makeContext()
})
afterAll(core.close)

/**
 * Follows the store, so a dispatched action changes the scene on screen. The second test looks for
 * the name "Purse" in a statement.
 */
const Scenes = () => <SignUpScenes branding={{ appName: 'Purse' }} scene={useSelector((state) => state.scene.currentScene)} />

function openScenes() {
  const store = openLogin(context)
  render(
    <Provider context={StoreContext} store={store}>
      <Scenes />
    </Provider>,
  )
  return store
}

test('a password goes on only beside its equal, also when it changed last', async () => {
  const logEvent = jest.fn()
  GlobalAnalytics.service = { logEvent }
  const store = openScenes()
  act(() => void store.dispatch({ type: 'NEW_ACCOUNT_PASSWORD' }))
  // The async act also waits for promises that a change sets off, so the next step sees their
  // result.
  const type = async (field: string, text: string) => act(async () => fireEvent.changeText(screen.getByLabelText(field), text))
  const submit = () => fireEvent(screen.getByLabelText('Confirm Password'), 'submitEditing')

  // Nothing has been typed and there is no status, so handleNext returns before it logs.
  submit()
  expect(logEvent).not.toHaveBeenCalled()
  await type('Password', 'Password12')
  await type('Confirm Password', 'Password12')
  // Now the first field changes after the second was checked. Only the comparison in the scene
  // itself can keep the button away, and the next submit has to bring up the message.
  await type('Password', testUser.password)
  expect(screen.queryByRole('button', { name: 'Next' })).toBeNull()
  submit()
  screen.getByText('Does not match password')
  await type('Confirm Password', testUser.password)
  submit()
  // Two events for three submits, as the one without a status left none.
  expect(logEvent.mock.calls).toEqual([['Signup_Password_Invalid'], ['Signup_Password_Valid']])
  expect(store.getState().scene.currentScene).toBe('NewAccountPinScene')
  // the estimate of the last password ends the work
  await waitFor(() => expect(store.getState().passwordStatus?.secondsToCrack).toMatch('100 years'))
})

test('why an account was refused is told once, back at the terms', () => {
  const store = openScenes()
  const reopenTerms = () => act(() => (['NEW_ACCOUNT_PIN', 'NEW_ACCOUNT_TOS'] as const).forEach((type) => store.dispatch({ type })))
  act(() => void store.dispatch({ type: 'CREATE_ACCOUNT_FAIL', data: 'No network' }))
  reopenTerms()
  fireEvent.press(screen.getByRole('checkbox', { name: /not by Purse$/ }))
  expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(1)

  // This has an act of its own so that the PIN scene is drawn and the terms unmount. Two
  // dispatches within one act can end in a single render of the last scene, which would keep the
  // ticks.
  act(() => void store.dispatch({ type: 'NEW_ACCOUNT_PIN' }))
  reopenTerms()
  expect(screen.queryAllByRole('checkbox', { checked: true })).toHaveLength(0)
  // The terms were opened twice after one failure, yet a single alert is expected, since showing
  // the message clears it.
  expect(jest.mocked(showSystemAlert).mock.calls).toEqual([['Error occurred creating account', expect.stringMatching(/\nNo network$/)]])
})
