import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { WalletListModal } from './WalletListModal'
import { makeTestCore } from '../../../wallet-core/testing/makeTestCore'
import type { PickedWallet } from '../../actions/wallets/createFromPicker'
import type { TestAccount } from '../../testing/openTestAccount'
import { openTestAccount } from '../../testing/openTestAccount'
import { OverlayHost } from '../themed/OverlayHost'

const core = makeTestCore()
let account: TestAccount['account']
let store: TestAccount['store']
let walletOf: TestAccount['walletOf']

const press = async (text: string) => {
  const button = await screen.findByText(text)
  await act(async () => void fireEvent.press(button))
}

/** The spy gets what was picked. */
async function open(allowedCurrencyCodes: string[]) {
  render(
    <Provider store={store}>
      <OverlayHost />
    </Provider>,
  )
  const handleResult = jest.fn()
  await act(async () => {
    void OverlayHost.show<Partial<PickedWallet>>((bridge) => (
      <WalletListModal showCreateWallet allowedCurrencyCodes={allowedCurrencyCodes} bridge={bridge} headerTitle="Select Wallet" />
    )).then(handleResult)
  })
  return handleResult
}

beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockImplementation(() => {})
  ;({ account, store, walletOf } = await openTestAccount(core))
})
const clear = () => act(async () => OverlayHost.clear())
afterEach(clear)
afterAll(core.close)

test('picks a wallet, or nothing', async () => {
  const picked = await open(['BTC'])
  await press('BTC')
  await waitFor(() => expect(picked).toHaveBeenCalledWith({ walletId: walletOf('bitcoin').id, currencyCode: 'BTC' }))

  const cancelled = await open(['BTC'])
  await clear()
  await waitFor(() => expect(cancelled).toHaveBeenCalledWith({}))
})

test('creates a missing wallet and picks it', async () => {
  const picked = await open(['LTC'])
  await press('Create Wallet')
  await waitFor(() => expect(picked).toHaveBeenCalledWith({ walletId: walletOf('litecoin')?.id, currencyCode: 'LTC' }))
  expect(walletOf('litecoin').name).toBe('My Litecoin')
})

test('enables a token in a new wallet, once the user knows who pays its fees', async () => {
  const cancelled = await open(['BNB-BUSD'])
  await press('Add Token')
  await screen.findByText('BNB Needed To Send Tokens')
  await clear()
  await waitFor(() => expect(cancelled).toHaveBeenCalledWith({}))
  expect(walletOf('binancesmartchain')).toBeUndefined()

  const picked = await open(['BNB-BUSD'])
  await press('Add Token')
  await press('I understand and agree to the terms')
  await press('Confirm & Finish')
  await waitFor(() => expect(picked).toHaveBeenCalledWith({ walletId: walletOf('binancesmartchain')?.id, currencyCode: 'BUSD' }))
  expect(await walletOf('binancesmartchain').getEnabledTokens()).toEqual(['BUSD'])
  expect(await account.localFileStore.getText('BNB-ttAgreement.json')).toBe('')
})
