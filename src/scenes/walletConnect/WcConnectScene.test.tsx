import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { WcConnectScene } from './WcConnectScene'
import type { WalletConnectMethods } from '../../../core-shim/types/otherMethods'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { openTestAccount } from '../../testing/openTestAccount'

test('whoever leaves while a dapp connects is not connected in the end', async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockReturnValue()
  const { core, store, walletOf } = await openTestAccount()
  const wallet = walletOf('ethereum')
  const methods = wallet.otherMethods as WalletConnectMethods
  const calls: string[] = []
  let endConnecting = () => {}
  jest.spyOn(methods, 'wcInit').mockResolvedValue({ peerMeta: { name: 'Shop', url: '', icons: [] } })
  jest.spyOn(methods, 'wcDisconnect').mockImplementation(async () => void calls.push('disconnect'))
  jest.spyOn(methods, 'wcConnect').mockImplementation(async () => {
    await new Promise<void>((resolve) => (endConnecting = resolve))
    calls.push('connected')
  })
  const show = jest.spyOn(OverlayHost, 'show').mockResolvedValue({ walletId: wallet.id, currencyCode: 'ETH' })

  const navigation = { navigate: jest.fn() }
  const scene = render(
    <Provider store={store}>
      <WcConnectScene navigation={navigation as never} route={{ name: '', params: { uri: 'wc:1' } }} />
    </Provider>,
  )
  fireEvent.press(await screen.findByRole('button', { name: 'Connect' }))
  await waitFor(() => expect(methods.wcConnect).toHaveBeenCalled())
  scene.unmount()
  endConnecting()
  await waitFor(() => expect(calls).toEqual(['connected', 'disconnect']))
  expect(show).toHaveBeenCalledTimes(1) // the question for the wallet
  core.close()
})
