import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { ZelkLoginScene } from './ZelkLoginScene'
import { makeStore } from '../../state/makeStore'

test('a tap that was meant for what lay there before lets nobody into the account', async () => {
  jest.useFakeTimers()
  const store = makeStore()
  const approve = jest.fn(() => new Promise<void>(() => {}))
  store.dispatch({ type: 'SAVE_ZELK_LOBBY', data: { loginRequest: { appId: '', displayName: 'Mallory', approve } } })
  render(
    <Provider store={store}>
      <ZelkLoginScene navigation={{} as never} route={{ name: '', params: undefined }} />
    </Provider>,
  )
  const accept = () => fireEvent.press(screen.getByRole('button', { name: 'Accept' }))
  accept()
  expect(approve).not.toHaveBeenCalled()
  act(() => jest.advanceTimersByTime(1100))
  accept()
  expect(approve).toHaveBeenCalled()
  jest.useRealTimers()
})
