import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import { Provider } from 'react-redux'

import { SendScene } from './SendScene'
import { startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { signBroadcastAndSave } from '../../actions/send/signBroadcastAndSave'
import { updateWalletsRequest } from '../../actions/wallets/updateWalletsRequest'
import { OverlayHost } from '../../components/themed/OverlayHost'
import type { SendSceneParams } from '../../navigation/sceneParams'
import { openTestAccount } from '../../testing/openTestAccount'

jest.mock('../../../platform/clipboard', () => ({ clipboard: { getText: async () => '' } }))
jest.mock('../../actions/send/signBroadcastAndSave', () => ({ signBroadcastAndSave: jest.fn() }))
jest.mock('../../components/themed/Slider', () => ({ Slider: 'Slider' }))

let open: Awaited<ReturnType<typeof openTestAccount>>
beforeAll(async () => void (open = await openTestAccount()))
afterAll(() => open.core.close())
const slice = () => open.store.getState().ui.scenes.sendConfirmation

async function makeRipple(name: string) {
  const wallet = await open.account.createCurrencyWallet('wallet:ripple', { name, fiatCurrencyCode: 'iso:USD' })
  await startWallet(wallet)
  return wallet
}
const show = (params: SendSceneParams) =>
  render(
    <Provider store={open.store}>
      <SendScene navigation={{} as ComponentProps<typeof SendScene>['navigation']} route={{ name: 'send', params }} />
    </Provider>,
  )

test('another wallet of the same currency pays what shows; who opened the scene hears of its end after the payment', async () => {
  const [first, second, payee] = [await makeRipple('First'), await makeRipple('Second'), await makeRipple('Payee')]
  const { publicAddress } = await payee.getReceiveAddress()
  const onBack = jest.fn()
  const other = { currencyCode: 'XRP', nativeAmount: '1500000', publicAddress: 'r3V5qcDbG8c9vK7qghNRUDGkv6Xw1UPCVp', uniqueIdentifier: '5' }
  const spendTargets = [{ publicAddress, nativeAmount: '2500000' }, other]
  const guiMakeSpendInfo = { spendTargets, uniqueIdentifier: '77', onBack }
  const { unmount } = show({ selectedWalletId: first.id, selectedCurrencyCode: 'XRP', guiMakeSpendInfo })
  await waitFor(() => expect(slice().transaction?.spendTargets).toMatchObject([{ publicAddress }, other]))
  for (const text of [publicAddress, '2.5 XRP', other.publicAddress, '1.5 XRP', '4 XRP']) screen.getByText(text)
  expect(screen.queryByRole('button', { name: /Amount/ })).toBeNull() // nobody could say who gets a new one

  jest.spyOn(OverlayHost, 'show').mockResolvedValueOnce({ walletId: second.id, currencyCode: 'XRP' })
  await act(async () => void fireEvent.press(screen.getByText('Send from Wallet')))
  await waitFor(() => expect(slice().transaction).toMatchObject({ wallet: { id: second.id } }))
  expect(slice().transaction?.spendTargets).toEqual([{ currencyCode: 'XRP', nativeAmount: '2500000', publicAddress, uniqueIdentifier: '77' }, other])

  let finish = () => {}
  jest.mocked(signBroadcastAndSave).mockReturnValue(() => new Promise((resolve) => (finish = resolve)))
  await act(async () => void screen.UNSAFE_getByType('Slider' as any).props.onSlidingComplete())
  unmount()
  await act(async () => {})
  expect(onBack).not.toHaveBeenCalled()
  await act(async () => finish())
  expect(onBack).toHaveBeenCalledTimes(1)
})

test('whoever clears the recipient takes back what is being sent, but not whoever leaves', async () => {
  const [wallet, payee] = [await makeRipple('Own'), await makeRipple('Payee')]
  const { publicAddress } = await payee.getReceiveAddress()
  for (const isClearing of [true, false]) {
    const { unmount } = show({ selectedWalletId: wallet.id, selectedCurrencyCode: 'XRP', guiMakeSpendInfo: { publicAddress, nativeAmount: '2500000' } })
    await waitFor(() => expect(slice().transaction).toMatchObject({ wallet: { id: wallet.id } }))
    const { transaction } = slice()
    act(() => void open.store.dispatch({ type: 'UI/SEND_CONFIRMATION/UPDATE_SPEND_PENDING', data: { pending: true } }))
    if (isClearing) await act(async () => void fireEvent.press(screen.getByText('Send to Address')))
    unmount()
    expect(slice()).toMatchObject({ confirmed: isClearing ? null : transaction, nativeAmount: '' })
  }
  open.store.dispatch({ type: 'UI/SEND_CONFIRMATION/UPDATE_SPEND_PENDING', data: { pending: false } })
})

test('a payment whose wallet another tab has archived waits for another wallet', async () => {
  const [first, second, payee] = [await makeRipple('Archived'), await makeRipple('Left'), await makeRipple('Payee')]
  const { publicAddress } = await payee.getReceiveAddress()
  show({ selectedWalletId: first.id, selectedCurrencyCode: 'XRP', guiMakeSpendInfo: { publicAddress, nativeAmount: '2500000' } })
  await waitFor(() => expect(slice().transaction).toMatchObject({ wallet: { id: first.id } }))
  await act(async () => {
    await open.account.changeWalletStates({ [first.id]: { deleted: true } })
    await open.store.dispatch(updateWalletsRequest())
  })
  expect(screen.queryByText('Amount:')).toBeNull()
  expect(screen.UNSAFE_queryByType('Slider' as any)).toBeNull()

  jest.spyOn(OverlayHost, 'show').mockResolvedValueOnce({ walletId: second.id, currencyCode: 'XRP' })
  await act(async () => void fireEvent.press(screen.getByText('Choose Your Wallet')))
  await waitFor(() => expect(slice().transaction).toMatchObject({ wallet: { id: second.id }, spendTargets: [{ publicAddress, nativeAmount: '2500000' }] }))
})

test('an open payment hears of money that comes in, and tries again while the network is out of reach', async () => {
  const [wallet, payee] = [await makeRipple('Poor'), await makeRipple('Payee')]
  const [own, other] = await Promise.all([wallet, payee].map(async (each) => (await each.getReceiveAddress()).publicAddress))
  const nativeAmount = String(2 * Number(wallet.balances.XRP))
  const { control } = open.core
  const repeat = jest.spyOn(globalThis, 'setTimeout')
  control.cut()
  const { unmount } = show({ selectedWalletId: wallet.id, selectedCurrencyCode: 'XRP', guiMakeSpendInfo: { publicAddress: other, nativeAmount } })
  await screen.findByText('Cannot reach the network')
  control.restore()
  await act(async () => repeat.mock.calls.find(([, pause]) => pause === 5000)![0]()) // sooner
  await screen.findByText('Insufficient XRP\nThis wallet will always require a 10 XRP minimum')
  repeat.mockRestore()

  await act(async () => void (await control.payIn({ pluginId: 'ripple', address: own, amount: nativeAmount })))
  await act(async () => control.makeBlock())
  await waitFor(() => expect(slice()).toMatchObject({ error: null, nativeAmount, transaction: { signedTx: '' } }))
  unmount()
})

test('a question about a payment closes with its scene: the answer would change the next payment', async () => {
  const [wallet] = Object.values(open.account.currencyWallets)
  const ask = jest.spyOn(OverlayHost, 'show')
  const guiMakeSpendInfo = { publicAddress: (await wallet.getReceiveAddress()).publicAddress, nativeAmount: '1' }
  const { unmount } = show({ selectedWalletId: wallet.id, selectedCurrencyCode: wallet.currencyInfo.currencyCode, guiMakeSpendInfo })
  await act(async () => void fireEvent.press(await screen.findByText('Amount:')))
  unmount()
  expect(await ask.mock.results.at(-1)?.value).toBeUndefined()
})

test('a request counts for the currency that the user has changed to', async () => {
  const wallet = open.walletOf('ethereum')
  await startWallet(wallet)
  await wallet.changeEnabledTokens(['USDC'])
  const publicAddress = '0xbd0c7bbbfd3d4de859b7269183da389ce9a572cc'
  show({ selectedWalletId: wallet.id, selectedCurrencyCode: 'ETH', guiMakeSpendInfo: { currencyCode: 'ETH', publicAddress, nativeAmount: '1' } })
  expect(slice().spendInfo).toMatchObject({ currencyCode: 'ETH' })

  const answer = jest.spyOn(OverlayHost, 'show').mockResolvedValueOnce({ walletId: wallet.id, currencyCode: 'USDC' })
  await act(async () => void fireEvent.press(screen.getByText('Send from Wallet')))
  answer.mockResolvedValueOnce(publicAddress)
  await act(async () => void fireEvent.press(screen.getByText('Enter')))
  await waitFor(() => expect(slice().spendInfo).toMatchObject({ currencyCode: 'USDC' }))
})
