import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Animated, TextInput } from 'react-native'
import { MenuProvider } from 'react-native-popup-menu'
import { Provider } from 'react-redux'

import { FlipInputModal } from './FlipInputModal'
import { logoutRequest } from '../../actions/account/logoutRequest'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'
import { OverlayHost } from '../themed/OverlayHost'

let account: TestAccount
beforeEach(async () => {
  account = await openTestAccount()
  render(
    <Provider store={account.store}>
      <MenuProvider>
        <OverlayHost />
      </MenuProvider>
    </Provider>,
  )
})
afterEach(() => account.core.close())

async function openSheet() {
  const { id } = account.walletOf('bitcoin')
  const closed = OverlayHost.show((bridge) => <FlipInputModal bridge={bridge} currencyCode="BTC" walletId={id} onFeesChange={() => {}} />)
  return { closed, field: await screen.findByLabelText('Amount') }
}

test('a logout takes the amount sheet away with its wallet', async () => {
  const { closed } = await openSheet()
  await act(async () => account.store.dispatch(logoutRequest()))
  await closed
  expect(screen.queryByLabelText('Amount')).toBeNull()
})

test('an amount sheet that closes at once takes no focus as it slides away', async () => {
  const focus = jest.spyOn(TextInput.prototype, 'focus')
  jest.spyOn(Animated, 'timing').mockReturnValue({ start: () => {}, stop: () => {}, reset: () => {} })
  jest.useFakeTimers()
  const { closed, field } = await openSheet()
  fireEvent(field, 'submitEditing')
  await act(() => closed)
  act(() => jest.runAllTimers())
  jest.useRealTimers()
  expect(screen.queryByLabelText('Amount')).not.toBeNull()
  expect(focus).not.toHaveBeenCalled()
})
