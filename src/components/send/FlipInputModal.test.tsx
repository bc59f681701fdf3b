import { act, render, screen } from '@testing-library/react-native'
import { MenuProvider } from 'react-native-popup-menu'
import { Provider } from 'react-redux'

import { FlipInputModal } from './FlipInputModal'
import { makeTestCore } from '../../../wallet-core/testing/makeTestCore'
import { logoutRequest } from '../../actions/account/logoutRequest'
import { openTestAccount } from '../../testing/openTestAccount'
import { OverlayHost } from '../themed/OverlayHost'

const core = makeTestCore()
afterAll(core.close)

test('a logout takes the amount sheet away with its wallet', async () => {
  const { store, walletOf } = await openTestAccount(core)
  render(
    <Provider store={store}>
      <MenuProvider>
        <OverlayHost />
      </MenuProvider>
    </Provider>,
  )
  const closed = OverlayHost.show((bridge) => <FlipInputModal bridge={bridge} currencyCode="BTC" walletId={walletOf('bitcoin').id} onFeesChange={() => {}} />)
  await screen.findByLabelText('Amount')
  await act(async () => store.dispatch(logoutRequest()))
  await closed
  expect(screen.queryByLabelText('Amount')).toBeNull()
})
