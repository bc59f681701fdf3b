import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { FioConnectWalletConfirmScene } from './FioConnectWalletConfirmScene'
import { updatePubAddressesForFioAddress } from '../../helpers/fio/connectedWallets'
import { makeStore } from '../../state/makeStore'
import type { FioConnectWalletItem } from '../../state/types/fio'

jest.mock('../../helpers/fio/connectedWallets', () => ({ updatePubAddressesForFioAddress: jest.fn(() => new Promise(() => {})) }))
jest.mock('../../components/themed/Slider', () => ({ Slider: 'Slider' }))

test('the same wallets chosen in another order are connected already', async () => {
  const store = makeStore()
  const wallets = ['BTC', 'ETH'].map((key) => ({ key, name: key, currencyCode: key }) as FioConnectWalletItem)
  async function choose(walletsToConnect: FioConnectWalletItem[]) {
    const params = { fioAddressName: 'ann@zelk', fioWallet: {} as never, walletsToConnect, walletsToDisconnect: [] }
    render(
      <Provider store={store}>
        <FioConnectWalletConfirmScene navigation={{} as never} route={{ name: '', params }} />
      </Provider>,
    )
    fireEvent.press(screen.getByRole('radio'))
    return () => screen.UNSAFE_getByType('Slider' as any).props
  }
  const getSlider = await choose(wallets)
  expect(getSlider()).toMatchObject({ disabled: false })
  await act(async () => void getSlider().onSlidingComplete())
  expect(updatePubAddressesForFioAddress).toHaveBeenCalledTimes(1)
  screen.unmount()
  expect((await choose([...wallets].reverse()))()).toMatchObject({ disabled: true, showSpinner: true })
})
