import { FlashList } from '@shopify/flash-list'
import { act, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { TransactionList } from './TransactionList'
import { makeTestCore } from '../../../wallet-core/testing/makeTestCore'
import { startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { openTestAccount } from '../../testing/openTestAccount'

const core = makeTestCore()
afterAll(core.close)

test('a history comes back when its wallet is chosen once more', async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  const { store, walletOf } = await openTestAccount(core)
  const wallet = walletOf('ethereum')
  await startWallet(wallet)
  const select = () => store.dispatch({ type: 'UI/WALLETS/SELECT_WALLET', data: { walletId: wallet.id, currencyCode: 'ETH' } })
  select()
  render(
    <Provider store={store}>
      <TransactionList />
    </Provider>,
  )
  await screen.findByText('Received Ethereum')
  await act(async () => void select())
  await screen.findByText('Received Ethereum')

  // the end of an empty history, which each drawing reaches again, asks for nothing
  await act(async () => void store.dispatch({ type: 'UI/WALLETS/SELECT_WALLET', data: { walletId: wallet.id, currencyCode: 'USDC' } }))
  const ask = jest.spyOn(wallet, 'getTransactions')
  await act(async () => screen.UNSAFE_getByType(FlashList).props.onEndReached?.())
  expect(ask).not.toHaveBeenCalled()
})
