import { act, render, waitFor } from '@testing-library/react-native'
import { AppState } from 'react-native'
import { Provider } from 'react-redux'

import { DeepLinkingManager } from './DeepLinkingManager'
import { inAppBrowser } from '../../platform/inAppBrowser'
import { links } from '../../platform/links'
import { initializeAccount } from '../actions/account/initializeAccount'
import * as errors from '../components/themed/showError'
import { snooze } from '../helpers/async'
import { Actions } from '../navigation/Actions'
import { SEND } from '../navigation/sceneKeys'
import { openTestAccount } from '../testing/openTestAccount'
import type { TestAccount } from '../testing/openTestAccount'

jest.mock('../../platform/inAppBrowser', () => ({ inAppBrowser: { close: jest.fn() } }))
jest.mock('../../platform/links', () => ({ links: { takeInitialUrl: jest.fn(async () => null), watch: jest.fn(() => () => {}) } }))

const push = jest.spyOn(Actions, 'push')
const showError = jest.spyOn(errors, 'showError').mockReturnValue()
let open: TestAccount
let payee: string
const payments = () => push.mock.calls.filter(([name]) => name === SEND).map(([, params]) => params)
const receive = (url: string) => act(async () => jest.mocked(links.watch).mock.lastCall![0](url))
const settle = () => act(() => snooze(200))

beforeAll(async () => {
  jest.spyOn(console, 'log').mockReturnValue()
  open = await openTestAccount()
  payee = (await open.walletOf('bitcoin').getReceiveAddress()).publicAddress
})
beforeEach(async () => {
  jest.clearAllMocks()
  render(
    <Provider store={open.store}>
      <DeepLinkingManager />
    </Provider>,
  )
  await settle()
})
afterAll(() => open.core.close())

test('a payment link closes the page that it stands on, and before the login opens one payment, as soon as its wallet is there', async () => {
  act(() => void open.store.dispatch({ type: 'LOGOUT', data: {} }))
  await receive(`https://deep.zelk.example/pay/bitcoin/${payee}?amount=0.5`)
  await settle()
  expect(inAppBrowser?.close).toHaveBeenCalledTimes(1)
  expect(open.store.getState().pendingDeepLink).toMatchObject({ type: 'other' })
  await act(() => open.store.dispatch(initializeAccount(open.account)))
  await waitFor(() => expect(payments()).toHaveLength(1))
  await settle()
  expect(payments()).toEqual([
    {
      selectedWalletId: open.walletOf('bitcoin').id,
      selectedCurrencyCode: 'BTC',
      guiMakeSpendInfo: expect.objectContaining({ spendTargets: [{ publicAddress: payee, nativeAmount: '50000000' }] }),
    },
  ])
  expect(open.store.getState().pendingDeepLink).toBeNull()
})

test('a link that brings the user back after the time to log off waits for the next login', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener')
  AppState.currentState = 'background'
  await receive(`bitcoin:${payee}`)
  await settle()
  act(() => void open.store.dispatch({ type: 'LOGOUT', data: {} }))
  AppState.currentState = 'active'
  listen.mock.lastCall![1]('active')
  await settle()
  expect(payments()).toHaveLength(0)
  expect(open.store.getState().pendingDeepLink).toMatchObject({ type: 'other' })
  await act(() => open.store.dispatch(initializeAccount(open.account)))
  await waitFor(() => expect(payments()).toHaveLength(1))
})

test('a link waits while a payment is being sent', async () => {
  const setSending = (pending: boolean) => act(async () => open.store.dispatch({ type: 'UI/SEND_CONFIRMATION/UPDATE_SPEND_PENDING', data: { pending } }))
  for (const link of [`bitcoin:${payee}`, 'zelk://swap']) {
    push.mockClear()
    await setSending(true)
    await receive(link)
    await settle()
    expect(push).not.toHaveBeenCalled()
    await setSending(false)
    await waitFor(() => expect(push).toHaveBeenCalledTimes(1))
  }
})

test('a waiting link that fails says so once and is forgotten, like one that nobody knows', async () => {
  act(() => void open.store.dispatch({ type: 'DEEP_LINK_RECEIVED', data: { type: 'other', protocol: 'rsk', uri: 'rsk:0x1' } }))
  await waitFor(() => expect(showError).toHaveBeenCalledTimes(1))
  expect(String(showError.mock.lastCall)).toContain('No wallets exist that support RSK')
  await receive('zelk://nothing')
  await settle()
  expect(showError.mock.calls.slice(1)).toEqual([[new SyntaxError('Unknown deep link format')]])
  await receive(`zelk://plugin/${'Slide-to-get-your-money-back.'.repeat(50)}`)
  await settle()
  expect(String(showError.mock.lastCall).length).toBeLessThan(100) // the next link's payment may lie below
  expect(open.store.getState().pendingDeepLink).toBeNull()
})
