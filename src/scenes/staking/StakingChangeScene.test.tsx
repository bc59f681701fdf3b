import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { Provider } from 'react-redux'

import { StakingChangeScene } from './StakingChangeScene'
import { settle, startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { refreshAllFioAddresses } from '../../actions/fio/refreshAllFioAddresses'
import { updateWalletsRequest } from '../../actions/wallets/updateWalletsRequest'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { getFioMethods } from '../../helpers/fio/fioActions'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'

jest.mock('../../components/themed/Slider', () => ({ Slider: 'Slider' }))

let opened: TestAccount
beforeAll(async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  opened = await openTestAccount()
})
afterAll(() => opened.core.close())

test('a stake whose answer was lost counts once, and the next slide tells so', async () => {
  const { account, core, store } = opened
  const wallet = await account.createCurrencyWallet('wallet:fio', { name: 'FIO', fiatCurrencyCode: 'iso:USD' })
  await startWallet(wallet)
  const { publicKey } = wallet.publicWalletInfo.keys
  for (const fioAddress of ['ann@zelk', 'mine@zelk']) await getFioMethods(wallet).fioAction('registerFioAddress', { fioAddress, ownerPublicKey: publicKey })
  await store.dispatch(updateWalletsRequest())

  const navigation = { close: jest.fn(), isFocused: () => false } // a link has opened another scene meanwhile
  const params = { change: 'add', currencyCode: 'FIO', walletId: wallet.id } as const
  render(
    <Provider store={store}>
      <StakingChangeScene navigation={navigation as never} route={{ name: '', params }} />
    </Provider>,
  )
  jest.spyOn(OverlayHost, 'show').mockImplementationOnce(async (render) => (render({} as never) as ReactElement<any>).props.onAmountChanged('10000000000'))
  fireEvent.press(await screen.findByRole('button'))
  const getSlider = () => screen.UNSAFE_getByType('Slider' as any).props
  const slide = async () => {
    await waitFor(() => expect(getSlider().disabled).toBe(false))
    await act(async () => void (await getSlider().onSlidingComplete()))
  }
  core.control.loseAnswer()
  await slide()
  screen.getByText(/Cannot reach/)
  await act(() => store.dispatch(refreshAllFioAddresses())) // the other one has more bundled transactions by now
  await slide()
  expect(navigation.close).toHaveBeenCalledTimes(1)
  await settle()
  expect(wallet.balances['FIO:STAKED']).toBe('10000000000')
})
