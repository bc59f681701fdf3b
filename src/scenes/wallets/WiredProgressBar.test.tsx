import { act, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { WiredProgressBar } from './WiredProgressBar'
import { makeStore } from '../../state/makeStore'

jest.useFakeTimers()

test('the bar goes for good two seconds after the wallets have loaded', () => {
  const store = makeStore()
  const report = (walletId: string, addressLoadingProgress: number) =>
    act(() => void store.dispatch({ type: 'UPDATE_WALLET_LOADING_PROGRESS', data: { walletId, addressLoadingProgress } }))
  const wallets = { activeWalletIds: ['a', 'b'], archivedWalletIds: ['gone'], currencyWallets: {}, receiveAddresses: {} }
  store.dispatch({ type: 'INSERT_WALLET_IDS_FOR_PROGRESS', data: { activeWalletIds: ['a', 'b', 'gone'] } })
  store.dispatch({ type: 'CORE/WALLETS/UPDATE_WALLETS', data: wallets })
  render(
    <Provider store={store}>
      <WiredProgressBar />
    </Provider>,
  )
  report('a', 1)
  report('b', 0.5)
  act(() => jest.advanceTimersByTime(5000))
  expect(screen.toJSON()).toMatchObject({ props: { style: { width: '77.5%' } } })

  report('b', 0.999999)
  act(() => jest.advanceTimersByTime(1000))
  act(() => void store.dispatch({ type: 'RESET_WALLET_LOADING_PROGRESS', data: { walletId: 'a' } }))
  expect(screen.toJSON()).not.toBeNull()
  act(() => jest.advanceTimersByTime(1000))
  expect(screen.toJSON()).toBeNull()
})
