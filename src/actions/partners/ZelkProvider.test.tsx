import { renderHook } from '@testing-library/react-native'

import { ZelkProvider } from './ZelkProvider'
import type { WcContractCall } from '../../../core-shim/types/otherMethods'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { useOpenModal } from '../../../ui-kit/overlay/openModals'
import { startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { snooze } from '../../helpers/async'
import { guiPlugins } from '../../helpers/partners/guiPlugins'
import type { SendSceneParams } from '../../navigation/sceneParams'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'
import { launchDeepLink } from '../links/launchDeepLink'
import { openPayment } from '../send/openPayment'
import { showContractCall } from '../walletConnect/showContractCall'
import { selectWallet } from '../wallets/selectWallet'
import { updateWalletsRequest } from '../wallets/updateWalletsRequest'

const mockPayments: SendSceneParams[] = []
const mockClose = jest.fn()
jest.mock('../../navigation/Actions', () => ({
  Actions: { push: (_: string, params: SendSceneParams) => mockPayments.push(params) },
  findScene: () => ({ close: mockClose }),
}))

const show = jest.spyOn(OverlayHost, 'show')
const payee = '0xbd0c7bbbfd3d4de859b7269183da389ce9a572cc'
let open: TestAccount
let [bitcoin, ethereum]: ZelkCurrencyWallet[] = []
let provider: ZelkProvider
let toFront: () => void
const front = jest.fn(async () => {})
const closePage = jest.fn()

beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockReturnValue()
  open = await openTestAccount()
  ;[bitcoin, ethereum] = [open.walletOf('bitcoin'), open.walletOf('ethereum')]
  await startWallet(bitcoin)
  await startWallet(ethereum)
  await open.store.dispatch(updateWalletsRequest())
  open.store.dispatch(selectWallet(bitcoin.id, 'BTC'))
  provider = new ZelkProvider(guiPlugins.banxa!, open.store, { isInFront: () => true, close: closePage, restart: jest.fn(), waitForFront: front }, {})
})
beforeEach(() => {
  mockPayments.length = 0
  show.mockClear()
})
afterAll(() => open.core.close())

test('whoever picks a wallet gets paid into that one', async () => {
  show.mockResolvedValueOnce({ walletId: ethereum.id, currencyCode: 'ETH' })
  expect(await provider.chooseCurrencyWallet(['eth', 'USDC', 'BNB-USDT', 'OWN'])).toBe('ETH')
  const [picker] = show.mock.calls[0]
  expect((picker({} as never) as any).props.allowedCurrencyCodes).toEqual(['ETH-eth', 'ETH-USDC', 'BNB-USDT', 'OWN'])
  expect(await provider.getReceiveAddress({ metadata: { name: 'Shop' } })).toEqual({
    publicAddress: (await ethereum.getReceiveAddress()).publicAddress,
    metadata: { name: 'Shop' },
  })
  show.mockResolvedValueOnce({})
  await expect(provider.chooseCurrencyWallet()).rejects.toThrow('No wallet was selected')
  expect(show).toHaveBeenCalledTimes(2) // the page tells of the failure, not the app
  expect(await provider.getCurrentWalletInfo()).toMatchObject({ currencyCode: 'ETH', receiveAddress: { metadata: { name: 'Shop' } } })
})

test('a payment shows in its own currency with its tag, and succeeds once the money is out', async () => {
  const options = { currencyCode: 'USDC', metadata: { name: 'Shop', amountFiat: 0.01 }, uniqueIdentifier: '' }
  const payment = provider.requestSpend([{ publicAddress: payee, exchangeAmount: 25000, uniqueIdentifier: 4711, wallet: 1 }], options)
  const second = provider.requestSpend([{ publicAddress: payee, exchangeAmount: 1e-7 }])
  await snooze(50)
  expect(mockPayments).toEqual([
    {
      selectedWalletId: ethereum.id,
      selectedCurrencyCode: 'USDC',
      guiMakeSpendInfo: expect.objectContaining({
        currencyCode: 'USDC',
        lockInputs: true,
        metadata: { name: 'Shop' },
        uniqueIdentifier: '4711',
        spendTargets: [{ publicAddress: payee, nativeAmount: '25000000000', otherParams: { uniqueIdentifier: '4711' } }],
      }),
    },
  ])
  const sent: any = { txid: 'abc', currencyCode: 'NONE', nativeAmount: '-1', wallet: ethereum }
  mockPayments[0].guiMakeSpendInfo!.onDone!(null, sent)
  expect(open.store.getState().exchangeRates['USDC_iso:USD']).toBeDefined() // for the spending limit
  // without the wallet, which holds the keys
  expect(await payment).toEqual({ txid: 'abc', currencyCode: 'NONE', nativeAmount: '-1' })

  await snooze(50) // the next one had to wait
  expect(mockPayments).toHaveLength(2)
  expect(mockPayments[1].guiMakeSpendInfo!.spendTargets).toMatchObject([{ nativeAmount: '100000000000' }])
  mockPayments[1].guiMakeSpendInfo!.onBack!()
  expect(await second).toBeUndefined()
  for (const nativeAmount of ['-5', '9'.repeat(101)]) await expect(provider.requestSpend([{ publicAddress: payee, nativeAmount }])).rejects.toThrow()
  await expect(provider.requestSpend(Array(1e4).fill({ publicAddress: payee, nativeAmount: '5' }))).rejects.toThrow()
  await expect(provider.requestSpend([{ publicAddress: payee, nativeAmount: '5' }], { currencyCode: 'DOGE' })).rejects.toThrow("doesn't know DOGE")
  await expect(provider.requestSpendUri(`ethereum:${payee}?amount=5`, { currencyCode: 'USDC' })).rejects.toThrow('it asks for ETH')
})

test('a page asks only while it is in front, and gets nothing that the user refuses', async () => {
  front.mockImplementationOnce(() => new Promise((resolve) => (toFront = resolve)))
  const history = provider.getWalletHistory()
  await snooze(20)
  expect(show).not.toHaveBeenCalled()
  show.mockResolvedValueOnce('cancel')
  toFront()
  await expect(history).rejects.toThrow('User denied permission')

  front.mockImplementationOnce(() => new Promise((resolve) => (toFront = resolve)))
  const late = provider.getWalletHistory()
  await snooze(20)
  provider._startPage()
  toFront()
  await expect(late).rejects.toThrow('The page has gone')
  expect(show).toHaveBeenCalledTimes(1)

  const fetch = jest.spyOn(globalThis, 'fetch')
  await expect(provider.deprecatedAndNotSupportedDouble({}, 'http://192.168.0.1/admin', 'http://192.168.0.1')).rejects.toThrow('foreign server')
  expect(fetch).not.toHaveBeenCalled()
})

test('errors and notes show as a short text in their turn, and a link never runs, whatever the page makes of them', async () => {
  await provider.displayError(Object.assign(new Error(), { message: { a: 1 } }))
  await provider.displayToast('a'.repeat(1e6))
  await provider.openURL(' java\nscript:alert(1)')
  await snooze(20)
  const messages = show.mock.calls.map(([draw]) => (draw({ resolve() {} } as never).props as { message: unknown }).message)
  expect(messages).toEqual(['[object Object]', 'a'.repeat(200), expect.stringContaining('Unsafe link')])
})

test('what a page tells lies over the page alone, whatever comes up over that', async () => {
  const { dispatch } = open.store
  const tell = async () => {
    await provider.displayToast('Press "Yes"')
    await snooze(10)
  }
  // what has been told before closes for a payment, for a link, which the page may have opened, and for a dapp's call
  for (const cover of [
    () => dispatch(openPayment({}, () => true)),
    () => dispatch(launchDeepLink({ type: 'zelkLogin', lobbyId: 'mallory' })),
    () => {
      show.mockResolvedValueOnce(undefined)
      return dispatch(showContractCall({ walletId: ethereum.id } as WcContractCall))
    },
  ]) {
    await tell()
    const note = show.mock.results.at(-1)!.value
    await cover()
    await note
    show.mockClear()
  }
  const call = renderHook(useOpenModal)
  await tell()
  expect(show).not.toHaveBeenCalled()
  call.unmount()
  await snooze(10)
  expect(show).toHaveBeenCalledTimes(1)

  // a question of its own comes first, and then perhaps another scene, which may end beneath a dapp's call
  const note = show.mock.results[0].value
  show.mockClear()
  show.mockReturnValueOnce(new Promise((resolve) => setTimeout(() => resolve('cancel'), 50)))
  const history = provider.getWalletHistory()
  await note
  front.mockImplementationOnce(() => new Promise((resolve) => (toFront = resolve)))
  await tell()
  await provider.exitPlugin()
  await expect(history).rejects.toThrow('User denied permission')
  await snooze(10)
  expect(show).toHaveBeenCalledTimes(1)
  const nextCall = renderHook(useOpenModal)
  toFront()
  await snooze(10)
  expect(show).toHaveBeenCalledTimes(1)
  expect(closePage).not.toHaveBeenCalled()
  nextCall.unmount()
  await snooze(10)
  expect(show).toHaveBeenCalledTimes(2)
  expect(closePage).toHaveBeenCalledTimes(1)
})

test('a partner finds its own notes again', async () => {
  await provider.writeData({ a: '1', b: '2' })
  await expect(provider.writeData('text' as never)).rejects.toThrow(TypeError)
  expect(await provider.readData(['a', 'b', 'c', '0'])).toEqual({ a: '1', b: '2' })
})
