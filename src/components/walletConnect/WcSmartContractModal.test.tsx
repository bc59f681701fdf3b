import { act, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { WcSmartContractModal } from './WcSmartContractModal'
import { updateOneSetting } from '../../actions/settings/updateOneSetting'
import { openTestAccount } from '../../testing/openTestAccount'
import { OverlayHost } from '../themed/OverlayHost'

for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockReturnValue()

test("a call shows the user's own tokens that it moves, and a logout refuses it", async () => {
  const { core, store, walletOf } = await openTestAccount()
  const wallet = walletOf('ethereum')
  const answer = jest.spyOn(wallet.otherMethods, 'wcRequestResponse').mockResolvedValue()
  const contractAddress = `0x${'Ab'.repeat(20)}`
  const own = {
    currencyCode: 'OWN',
    currencyName: 'Own coin',
    contractAddress,
    multiplier: '100',
    denomination: '100',
    denominations: [{ name: 'OWN', multiplier: '100' }],
  }
  store.dispatch(updateOneSetting({ customTokens: [own] }))
  const data = `0xa9059cbb${'1'.repeat(40).padStart(64, '0')}${(1250).toString(16).padStart(64, '0')}`
  const payload = { id: 1, params: [{ to: contractAddress.toLowerCase(), data }] }
  render(
    <Provider store={store}>
      <OverlayHost />
    </Provider>,
  )
  await act(async () => {
    void OverlayHost.show((bridge) => (
      <WcSmartContractModal bridge={bridge} dApp={{ peerMeta: { name: 'Shop', url: '', icons: [] } }} payload={payload} uri="wc:1" walletId={wallet.id} />
    ))
  })
  screen.getByText(/^12.5 OWN/)

  await act(async () => {
    OverlayHost.clear()
    store.dispatch({ type: 'LOGOUT', data: {} })
  })
  expect(answer.mock.calls).toEqual([['wc:1', false, payload]])
  core.close()
})
