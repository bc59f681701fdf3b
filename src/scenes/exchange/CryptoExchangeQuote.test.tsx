import { act, render } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { CryptoExchangeQuote } from './CryptoExchangeQuote'
import { startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { fetchSwapInfo } from '../../actions/exchange/fetchSwapInfo'
import { updateWalletsRequest } from '../../actions/wallets/updateWalletsRequest'
import { openTestAccount } from '../../testing/openTestAccount'

test('a quote closes with its wallets, but not while it is being paid', async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockReturnValue()
  const { account, core, store, walletOf } = await openTestAccount()
  const [fromWallet, toWallet] = [walletOf('bitcoin'), walletOf('ethereum')]
  await startWallet(fromWallet)
  const request = { fromWallet, toWallet, fromCurrencyCode: 'BTC', toCurrencyCode: 'ETH', nativeAmount: '200000', quoteFor: 'from' } as const
  const swapInfo = await fetchSwapInfo(store.getState(), request)
  const navigation = { close: jest.fn() }
  const params = { swapInfo, onApprove() {} }
  render(
    <Provider store={store}>
      <CryptoExchangeQuote navigation={navigation as never} route={{ name: '', params }} />
    </Provider>,
  )
  await act(async () => {
    store.dispatch({ type: 'START_SHIFT_TRANSACTION' })
    await account.changeWalletStates({ [toWallet.id]: { archived: true } })
    await store.dispatch(updateWalletsRequest())
  })
  expect(navigation.close).not.toHaveBeenCalled()
  await act(async () => void store.dispatch({ type: 'DONE_SHIFT_TRANSACTION' }))
  expect(navigation.close).toHaveBeenCalledTimes(1)
  core.close()
})
