import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { WcSmartContractModal } from './WcSmartContractModal'
import { testUser } from '../../../wallet-core/testing/makeTestCore'
import { startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { updateExchangeRates } from '../../actions/rates/updateExchangeRates'
import { updateOneSetting } from '../../actions/settings/updateOneSetting'
import { assembleCustomToken } from '../../actions/tokens/customTokens'
import { updateWalletsRequest } from '../../actions/wallets/updateWalletsRequest'
import { setSpendingLimits } from '../../state/settings/localSettings'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'
import { OverlayHost } from '../themed/OverlayHost'

for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockReturnValue()

let open: TestAccount
beforeEach(async () => void (open = await openTestAccount()))
afterEach(() => open.core.close())

const transfer = (amount: number) => `0xa9059cbb${'1'.repeat(40).padStart(64, '0')}${amount.toString(16).padStart(64, '0')}`

/** Shows the question about a call to the ether wallet. The spy gets the answer. */
async function ask(call: { to: string; value?: string; data?: string }) {
  const { store, walletOf } = open
  const wallet = walletOf('ethereum')
  const answer = jest.spyOn(wallet.otherMethods, 'wcRequestResponse').mockResolvedValue()
  const payload = { id: 1, params: [call] }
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
  return { answer, payload }
}

const describeToken = (contractAddress: string, walletType: string) => assembleCustomToken('Own coin', 'OWN', contractAddress, '100', walletType)

test.each(['logout', 'archived wallet'])("a call shows the user's own tokens that it moves, and is refused by: %s", async (end) => {
  const { account, store, walletOf } = open
  const contractAddress = `0x${'Ab'.repeat(20)}`
  store.dispatch(updateOneSetting({ customTokens: [describeToken(contractAddress, 'wallet:ethereum')] }))
  const { answer, payload } = await ask({ to: contractAddress.toLowerCase(), data: transfer(1250) })
  screen.getByText(/^12.5 OWN/)

  await act(async () => {
    if (end === 'logout') {
      OverlayHost.clear()
      store.dispatch({ type: 'LOGOUT', data: {} })
    } else {
      await account.changeWalletStates({ [walletOf('ethereum').id]: { archived: true } })
      await store.dispatch(updateWalletsRequest())
    }
  })
  expect(answer.mock.calls).toEqual([['wc:1', false, payload]])
})

test.each(['closed', 'typed'])('a call that moves as much as the spending limit wants the PIN: %s', async (end) => {
  const { account, store, walletOf } = open
  await startWallet(walletOf('ethereum'))
  await store.dispatch(updateExchangeRates())
  // another tab has set it
  await setSpendingLimits(account, { transaction: { amount: 1, isEnabled: true, isoFiatCurrencyCode: 'iso:USD' } })
  const twoDollars = { to: '0xA0b86991c6218b36c1d19D4a2e9Eb0cE3606eB48', data: transfer(2e6) }
  store.dispatch(updateOneSetting({ customTokens: [describeToken(twoDollars.to, 'wallet:fantom')] })) // worth nothing, and on another chain
  const { answer, payload } = await ask(end === 'closed' ? twoDollars : { to: `0x${'1'.repeat(40)}`, value: '0x2386f26fc10000' })
  answer.mockReturnValue(new Promise(() => {}))
  const slider = () => screen.getByRole('adjustable')
  for (let step = 0; step < 4; step++) fireEvent(slider(), 'accessibilityAction', { nativeEvent: { actionName: 'increment' } })
  await screen.findByText('4 Digit PIN')

  if (end === 'closed') {
    fireEvent.press(screen.getAllByRole('button', { name: 'Cancel' }).at(-1)!)
    await waitFor(() => expect(slider()).toBeEnabled())
    return expect(answer).not.toHaveBeenCalled()
  }
  for (const pin of ['0000', testUser.pin]) {
    fireEvent.changeText(screen.getAllByLabelText('4 Digit PIN').at(-1)!, pin)
    fireEvent.press(screen.getByRole('button', { name: 'Submit' }))
    if (pin === '0000') await screen.findByText('Incorrect PIN')
  }
  await waitFor(() => expect(answer.mock.calls).toEqual([['wc:1', true, payload]]))
  expect(slider()).toBeBusy() // and takes no second slide
})
