import { render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { StakingOverviewScene } from './StakingOverviewScene'
import { updateWalletsRequest } from '../../actions/wallets/updateWalletsRequest'
import { openTestAccount } from '../../testing/openTestAccount'

test('an amount shows as locked until its time has come, without a word from the wallet', async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  const { account, core, store } = await openTestAccount()
  const wallet = await account.createCurrencyWallet('wallet:fio', { name: 'FIO', fiatCurrencyCode: 'iso:USD' })
  await store.dispatch(updateWalletsRequest())
  const stakedAmounts = [200, 400, 60_000].map((rest, i) => ({ nativeAmount: `${i + 1}000000000`, unlockDate: new Date(Date.now() + rest) }))
  jest.replaceProperty(wallet, 'stakingStatus', { stakedAmounts })
  jest.spyOn(wallet, 'watch').mockReturnValue(() => {})
  const params = { currencyCode: 'FIO', walletId: wallet.id }
  render(
    <Provider store={store}>
      <StakingOverviewScene navigation={{} as never} route={{ name: '', params }} />
    </Provider>,
  )
  expect(screen.getAllByText(/locked until/)).toHaveLength(3)
  await waitFor(() => expect(screen.getAllByText(/locked until/)).toHaveLength(1))
  screen.getByText('3 FIO')
  await core.close()
})
