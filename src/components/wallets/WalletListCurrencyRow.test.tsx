import { act, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { getRate } from './getRate'
import { WalletListCurrencyRow } from './WalletListCurrencyRow'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { getYesterdayDateRoundDownHour } from '../../helpers/dates'
import { getIntlLocale, setIntlLocale } from '../../helpers/numberFormat'
import { makeStore } from '../../state/makeStore'
import { getTheme } from '../../theme/themeContext'

test.each([
  ['999.5', '999.5', '$ 999.50 0.00% Neutral'],
  ['1234.5', undefined, '$ 1,235  Neutral'],
  ['110', '100', '$ 110.00 +10% Positive'],
  ['90', '100', '$ 90.00 -10% Negative'],
  ['90', '0', '$ 90.00  Neutral'],
  ['0', '100', '  Neutral'],
  [undefined, '100', '  Neutral'],
])('a rate of %s after %s reads "%s"', (now, before, expected) => {
  const { differencePercentageString, differencePercentageStyle, exchangeRateFiatSymbol, exchangeRateString } = getRate(now, before, '$')
  expect(`${exchangeRateFiatSymbol}${exchangeRateString} ${differencePercentageString} ${differencePercentageStyle}`).toBe(expected)
})

test('the change of a rate has the separators of the rate', () => {
  const device = getIntlLocale()
  setIntlLocale({ localeIdentifier: 'de-DE', decimalSeparator: ',', groupingSeparator: '.' })
  expect(getRate('1015', '1000', '$')).toMatchObject({ exchangeRateString: '1.015', differencePercentageString: '+1,5%' })
  setIntlLocale(device)
})

const info = (code: string, multiplier: string) => ({ currencyCode: code, denominations: [{ name: code, multiplier }] })
const currencyInfo = {
  ...info('ETH', '1000'),
  pluginId: 'ethereum',
  displayName: 'Ethereum',
  walletType: 'wallet:ethereum',
  metaTokens: [{ ...info('DAI', '10'), currencyName: 'Dai', contractAddress: '0xda1' }],
}

function open(currencyCode: string, balances: { [code: string]: string }) {
  const wallet = { id: 'a', name: 'Savings', type: 'wallet:ethereum', fiatCurrencyCode: 'iso:EUR', balances, currencyInfo } as Partial<ZelkCurrencyWallet>
  const store = makeStore()
  const exchangeRates = {
    'ETH_iso:EUR': '1800',
    [`ETH_iso:USD_${getYesterdayDateRoundDownHour()}`]: '1600',
    'iso:USD_iso:EUR': '0.9',
  }
  store.dispatch({ type: 'LOGIN', data: { currencyConfig: { ethereum: { currencyInfo } } } as never })
  store.dispatch({ type: 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES', data: { exchangeRates } })
  store.dispatch({
    type: 'CORE/WALLETS/UPDATE_WALLETS',
    data: { activeWalletIds: ['a'], archivedWalletIds: [], currencyWallets: { a: wallet as ZelkCurrencyWallet }, receiveAddresses: {} },
  })
  render(
    <Provider store={store}>
      <WalletListCurrencyRow showRate currencyCode={currencyCode} walletId="a" />
    </Provider>,
  )
  return store
}
const readTexts = () => screen.getAllByText(/\S/).map((text) => text.props.children)

test.each([
  ['ETH', '1500', ['ETH', '€ 1,800 +25%', '1.5', 'Savings', '€2,700.00']],
  ['ETH', '0', ['ETH', '€ 1,800 +25%', '0', 'Savings', '€0']],
  ['DAI', '25', ['DAI', '2.5', 'Savings']],
])('a row of %s with %s units', (currencyCode, balance, expected) => {
  open(currencyCode, { [currencyCode]: balance })
  expect(readTexts()).toEqual(expected)
})

test('while balances are hidden, nothing in the row tells them', () => {
  const store = open('ETH', { ETH: '1500' })
  act(() => void store.dispatch({ type: 'UI/SETTINGS/SET_ACCOUNT_BALANCE_VISIBILITY', data: { isAccountBalanceVisible: false } }))
  expect(readTexts()).toEqual(['ETH', '€ 1,800 +25%', 'Savings'])
  expect(JSON.stringify(screen.toJSON())).not.toMatch(/1\.5|2,?700/)
})

test('the ring tells of a resync, however fast that begins', () => {
  jest.useFakeTimers()
  const store = open('ETH', {})
  const isShown = () => JSON.stringify(screen.toJSON()).includes(getTheme().walletProgressIconFill)
  const report = (addressLoadingProgress: number) =>
    act(() => void store.dispatch({ type: 'UPDATE_WALLET_LOADING_PROGRESS', data: { walletId: 'a', addressLoadingProgress } }))
  const wait = () => act(() => jest.advanceTimersByTime(500))
  report(1)
  expect(isShown()).toBe(true)
  wait()
  expect(isShown()).toBe(false)

  act(() => void store.dispatch({ type: 'RESET_WALLET_LOADING_PROGRESS', data: { walletId: 'a' } }))
  report(0.3)
  wait()
  expect(isShown()).toBe(true)
  jest.useRealTimers()
})
