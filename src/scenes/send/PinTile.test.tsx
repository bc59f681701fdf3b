import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { PinTile } from './PinTile'
import { strings } from '../../locales/strings'
import { makeStore } from '../../state/makeStore'

test('after a wrong PIN there is room for the right one', () => {
  const store = makeStore()
  render(
    <Provider store={store}>
      <PinTile onBlur={() => {}} onFocus={() => {}} />
    </Provider>,
  )
  const field = screen.getAllByLabelText(strings.four_digit_pin).at(-1)!
  const getPin = () => store.getState().ui.scenes.sendConfirmation.pin
  fireEvent(field, 'focus')
  fireEvent.changeText(field, '۹۹۹')
  fireEvent(field, 'focus')
  expect(getPin()).toBe('999')
  fireEvent.changeText(field, '9999')
  fireEvent(field, 'focus')
  expect(getPin()).toBe('')
})

test('a lock-out is counted down', () => {
  jest.useFakeTimers()
  const store = makeStore()
  render(
    <Provider store={store}>
      <PinTile onBlur={() => {}} onFocus={() => {}} />
    </Provider>,
  )
  act(() => void store.dispatch({ type: 'UI/SEND_CONFIRMATION/PIN_REFUSED', data: { lockedUntil: Date.now() + 2000 } }))
  for (const text of ['Account locked for 2 more seconds', 'Account locked for 1 more seconds']) {
    screen.getByText(text)
    act(() => jest.advanceTimersByTime(1000))
  }
  expect(screen.queryByText(/locked/)).toBeNull()
  jest.useRealTimers()
})
