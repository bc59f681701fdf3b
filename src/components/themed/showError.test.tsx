import { act, fireEvent, render, screen } from '@testing-library/react-native'

import { MainButton } from './MainButton'
import { OverlayHost } from './OverlayHost'
import { makeStore } from '../../state/makeStore'

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'log').mockImplementation()
})
afterEach(() => jest.useRealTimers())

test('a failure that a button, a thunk and the thunk around it all report shows once, and again when it comes back', async () => {
  const { dispatch } = makeStore()
  const failure = new Error('No network')
  const thunk = () => dispatch(async () => dispatch(async () => Promise.reject(failure)))
  render(
    <OverlayHost>
      <MainButton label="Send" onPress={thunk} />
    </OverlayHost>,
  )
  const press = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'Send' })))
  await press()
  await press()
  expect(screen.getAllByText(/No network/)).toHaveLength(1)

  await act(() => jest.advanceTimersByTimeAsync(10_000))
  expect(screen.queryByText(/No network/)).toBeNull()
  await press()
  expect(screen.getAllByText(/No network/)).toHaveLength(1)
})
