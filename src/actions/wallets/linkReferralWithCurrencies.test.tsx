import { act, fireEvent, render, screen } from '@testing-library/react-native'

import { linkReferralWithCurrencies } from './linkReferralWithCurrencies'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { links } from '../../../platform/links'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { makeStore } from '../../state/makeStore'

const makeInfo = (pluginId: string, currencyCode: string) => ({
  pluginId,
  currencyCode,
  displayName: pluginId,
  walletType: pluginId,
  denominations: [],
  metaTokens: [],
})
const bitcoin = { id: 'a', type: 'wallet:bitcoin', fiatCurrencyCode: 'iso:EUR', balances: {}, currencyInfo: makeInfo('bitcoin', 'BTC') }
const createCurrencyWallet = jest.fn(async () => ({ getReceiveAddress: async () => ({ publicAddress: '$&new' }) }))
const account = { currencyConfig: { litecoin: { currencyInfo: makeInfo('litecoin', 'LTC') } }, createCurrencyWallet } as unknown as ZelkAccount

const open = jest.spyOn(links, 'open').mockResolvedValue()

async function follow(uri: string): Promise<void> {
  const store = makeStore()
  store.dispatch({ type: 'LOGIN', data: account })
  store.dispatch({
    type: 'CORE/WALLETS/UPDATE_WALLETS',
    data: { activeWalletIds: ['a'], archivedWalletIds: [], currencyWallets: { a: bitcoin as never }, receiveAddresses: { a: { publicAddress: '1abc' } } },
  })
  render(<OverlayHost />)
  await act(async () => void store.dispatch(linkReferralWithCurrencies(uri)))
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  jest.spyOn(console, 'log').mockImplementation(() => {})
})
afterEach(() =>
  act(async () => {
    OverlayHost.clear()
    jest.runAllTimers()
  }),
)

test.each([
  ['https://shop.test/', 'https://shop.test/'],
  ['https://shop.test/?to=%btc%&again=%BTC%', 'https://shop.test/?to=1abc&again=1abc'],
  ['https://shop.test/%CE%B1%BTC%?q=%CE%BTC%', 'https://shop.test/%CE%B11abc?q=%CE1abc'],
])('%s opens as %s', async (uri, opened) => {
  await follow(uri)
  expect(open.mock.calls).toEqual([[opened]])
})

test('creates a missing wallet once, when the user agrees', async () => {
  await follow('https://shop.test/?to=%LTC%&again=%LTC%')
  expect(screen.getByText('You need LTC wallet for this promotion, do you want to create one?')).toBeTruthy()
  await act(async () => void fireEvent.press(screen.getByText('Yes')))
  expect(createCurrencyWallet.mock.calls).toEqual([['litecoin', { name: 'litecoin', fiatCurrencyCode: 'iso:USD' }]])
  expect(open.mock.calls).toEqual([['https://shop.test/?to=$&new&again=$&new']])
})

test.each([
  ['the user declines', '%LTC%', 'No', 'User did not approve creating wallet for the promotion'],
  ['there is no such currency', '%XYZ%%BTC%', undefined, 'Currency to create is invalid'],
])('opens nothing when %s', async (_, placeholders, answer, message) => {
  await follow(`https://shop.test/${placeholders}`)
  if (answer != null) await act(async () => void fireEvent.press(screen.getByText(answer)))
  expect(screen.getByText(new RegExp(message))).toBeTruthy()
  expect(open).not.toHaveBeenCalled()
})
