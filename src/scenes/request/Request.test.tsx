import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { MenuProvider } from 'react-native-popup-menu'
import { Provider } from 'react-redux'

import { Request } from './Request'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { clipboard } from '../../../platform/clipboard'
import { startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { selectWallet } from '../../actions/wallets/selectWallet'
import { updateWalletsRequest } from '../../actions/wallets/updateWalletsRequest'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'

let mockCode: string | undefined
jest.mock('../../components/request/QrCode', () => ({
  QrCode({ data }: { data?: string }) {
    mockCode = data
    return null
  },
}))
const setText = jest.spyOn(clipboard, 'setText').mockResolvedValue()

let open: TestAccount
let wallet: ZelkCurrencyWallet
let encodeUri: ZelkCurrencyWallet['encodeUri']
beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockReturnValue()
  open = await openTestAccount()
  wallet = await open.account.createCurrencyWallet('wallet:bitcoin', { name: 'Mine', fiatCurrencyCode: 'iso:USD' })
  await startWallet(wallet)
  await open.store.dispatch(updateWalletsRequest())
  open.store.dispatch({ type: 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES', data: { exchangeRates: { 'BTC_iso:USD': '50000' } } })
  open.store.dispatch(selectWallet(wallet.id, 'BTC'))
  encodeUri = wallet.encodeUri
})
afterAll(() => open.core.close())

const show = () =>
  render(
    <Provider store={open.store}>
      <MenuProvider>
        <Request />
      </MenuProvider>
    </Provider>,
  )
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Amount'), text)

test('the code asks for the newest amount, whichever answer comes last', async () => {
  const answers: Array<() => void> = []
  wallet.encodeUri = async (request) => {
    await new Promise<void>((resolve) => answers.push(resolve))
    return await encodeUri(request)
  }
  show()
  await act(async () => answers[0]())
  const { publicAddress } = await wallet.getReceiveAddress()
  expect(mockCode).toBe(`bitcoin:${publicAddress}`)
  type('5')
  type('50')
  await act(async () => answers[2]())
  await act(async () => answers[1]())
  expect(mockCode).toBe(`bitcoin:${publicAddress}?amount=0.001`)
})

test('without an address nothing is copied; it is asked for until there is one', async () => {
  wallet.encodeUri = async () => await Promise.reject(new Error('not yet'))
  show()
  await screen.findByText('Loading…')
  expect(mockCode).toBeUndefined()
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Copy' })))
  expect(setText).not.toHaveBeenCalled()

  wallet.encodeUri = encodeUri
  await waitFor(() => expect(mockCode).toMatch(/^bitcoin:/), { timeout: 4000 })
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Copy' })))
  expect(setText).toHaveBeenCalledWith((await wallet.getReceiveAddress()).publicAddress)
})

test('the first wallet that lacks the minimum of its network says so, once', async () => {
  const makeStellar = (name: string) => open.account.createCurrencyWallet('wallet:stellar', { name, fiatCurrencyCode: 'iso:USD' })
  const [rich, poor] = [await makeStellar('Rich'), await makeStellar('Poor')]
  await startWallet(rich)
  await open.store.dispatch(updateWalletsRequest())
  const tell = jest.spyOn(OverlayHost, 'show')
  const select = ({ id }: ZelkCurrencyWallet) => act(async () => open.store.dispatch(selectWallet(id, 'XLM')))
  await select(rich)
  show()
  expect(tell).not.toHaveBeenCalled()
  for (const next of [poor, rich, poor]) await select(next)
  expect(tell).toHaveBeenCalledTimes(1)
})

test("an iPhone's number pad can be closed after a request by name was given up", async () => {
  show()
  await waitFor(() => expect(open.store.getState().ui.scenes.fioAddress.fioAddressesLoading).toBe(false))
  await act(async () => {
    open.store.dispatch({ type: 'NETWORK/NETWORK_STATUS', data: { isConnected: true } })
    open.store.dispatch({ type: 'FIO/SET_FIO_ADDRESSES', data: { fioAddresses: [{ name: 'me@zelk' } as never] } })
  })
  const press = (name: string) => act(async () => void fireEvent.press(screen.getByRole('button', { name })))
  await press('FIO Request')
  const { inputAccessoryViewID } = screen.getByLabelText('Amount').props
  await press('Cancel')
  expect(screen.getByLabelText('Amount').props.inputAccessoryViewID).toBe(inputAccessoryViewID) // an iPhone gives the field no other bar
  await press('Done')
})
