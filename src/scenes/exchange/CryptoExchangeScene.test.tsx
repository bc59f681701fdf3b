import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { MenuProvider } from 'react-native-popup-menu'
import { Provider } from 'react-redux'

import { CryptoExchangeScene } from './CryptoExchangeScene'
import { startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { selectWalletForExchange } from '../../actions/exchange/selectWalletForExchange'
import { updateOneSetting } from '../../actions/settings/updateOneSetting'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'

jest.mock('@react-navigation/native', () => ({ ...jest.requireActual('@react-navigation/native'), useIsFocused: () => true }))

const amount = () => screen.getByLabelText('Amount')
const renderForm = (store: TestAccount['store']) =>
  render(
    <Provider store={store}>
      <MenuProvider>
        <CryptoExchangeScene />
      </MenuProvider>
    </Provider>,
  )

test('what was typed counts in the unit that showed then: with other decimal places it is dropped', async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockReturnValue()
  const { core, store, walletOf } = await openTestAccount()
  const wallet = walletOf('ethereum')
  await startWallet(wallet)
  const contractAddress = `0x${'1'.repeat(40)}`
  const describe = (multiplier: string) => {
    const denominations = [{ name: 'OWN', multiplier }]
    return { currencyCode: 'OWN', currencyName: 'Own coin', contractAddress, multiplier, denomination: multiplier, denominations }
  }
  await wallet.addCustomToken(describe('1000'))
  await wallet.enableTokens(['OWN'])
  await core.control.payIn({ pluginId: 'ethereum', address: (await wallet.getReceiveAddress()).publicAddress, amount: '5000', asset: contractAddress })
  await waitFor(() => expect(wallet.balances.OWN).toBe('5000'))
  store.dispatch(updateOneSetting({ customTokens: [describe('1000')] }))
  store.dispatch(selectWalletForExchange(wallet.id, 'OWN', 'from'))
  renderForm(store)
  fireEvent.changeText(amount(), '1')
  await act(async () => void store.dispatch(selectWalletForExchange(walletOf('bitcoin').id, undefined, 'to')))
  screen.getByText('Wallet Balance: 5 OWN')
  expect(amount().props.value).toBe('1')

  await act(async () => void store.dispatch(updateOneSetting({ customTokens: [describe('100')] })))
  screen.getByText('Wallet Balance: 50 OWN')
  expect(amount().props.value).toBe('')
  core.close()
})

test('what is typed while the largest amount is worked out counts, and more than the wallet holds shows before an old refusal', async () => {
  const { core, store, walletOf } = await openTestAccount()
  store.dispatch(selectWalletForExchange(walletOf('bitcoin').id, undefined, 'from'))
  store.dispatch({ type: 'GENERIC_SHAPE_SHIFT_ERROR', data: 'Too little' })
  renderForm(store)
  screen.getByText('Too little')
  fireEvent.press(screen.getByText('MAX'))
  expect(screen.queryByText('MAX')).toBeNull()
  fireEvent.changeText(amount(), '9')
  await screen.findByText('MAX')
  expect(amount().props.value).toBe('9')
  screen.getByText('Wallet balance is below the amount entered.')
  expect(screen.queryByText('Too little')).toBeNull()
  core.close()
})
