import { render, screen } from '@testing-library/react-native'
import { Image } from 'react-native'
import { Provider } from 'react-redux'

import { TransactionRow } from './TransactionRow'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { makeStore } from '../../state/makeStore'
import type { TransactionListTx } from '../../state/types/scenes'

const currencyInfo = {
  currencyCode: 'BTC',
  denominations: [{ name: 'BTC', multiplier: '100000000', symbol: '₿' }],
  displayName: 'Bitcoin',
  metaTokens: [],
  pluginId: 'bitcoin',
  requiredConfirmations: 3,
  walletType: 'wallet:bitcoin',
}
const received = { txid: 'a', currencyCode: 'BTC', nativeAmount: '150000000', blockHeight: 498, dateString: 'Jan 5, 2021', time: '3:07 PM', key: 0 }

function read(changes: Partial<TransactionListTx>, { blockHeight = 500, exchangeRates = {} } = {}) {
  const wallet = { id: 'a', name: 'Savings', type: 'wallet:bitcoin', fiatCurrencyCode: 'iso:USD', balances: {}, blockHeight, currencyInfo }
  const data = { activeWalletIds: ['a'], archivedWalletIds: [], currencyWallets: { a: wallet as unknown as ZelkCurrencyWallet }, receiveAddresses: {} }
  const store = makeStore()
  store.dispatch({ type: 'LOGIN', data: { currencyConfig: { bitcoin: { currencyInfo } }, currencyWallets: data.currencyWallets } as never })
  store.dispatch({ type: 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES', data: { exchangeRates } })
  store.dispatch({ type: 'CORE/WALLETS/UPDATE_WALLETS', data })
  const picture = { familyName: 'Roe', givenName: 'Jane', thumbnailPath: 'file:///jane.png' }
  store.dispatch({ type: 'CONTACTS/LOAD_CONTACTS_SUCCESS', data: { contacts: [picture] as never } })
  render(
    <Provider store={store}>
      <TransactionRow currencyCode="BTC" transaction={{ ...received, ...changes } as TransactionListTx} walletId="a" />
    </Provider>,
  )
  return screen.getAllByText(/./).map(({ props }) => props.children)
}

test.each([
  ['confirmed', {}, 500, '3:07 PM'],
  ['nearly confirmed', { blockHeight: 499 }, 500, '2 of 3 Confirmations'],
  ['waiting', { blockHeight: 0 }, 500, 'Pending'],
  ['ahead of the wallet', { blockHeight: 501 }, 500, 'Pending'],
  ['dropped', { blockHeight: -1 }, 500, 'Dropped'],
  ['of a wallet that has yet to sync', { blockHeight: -1 }, 0, 'Synchronizing'],
])('a payment that is %s says so', (_name, changes, blockHeight, expected) => {
  expect(read(changes, { blockHeight })).toEqual(['Received Bitcoin', '+ ₿ 1.5', expected, '$ 0.00'])
})

test.each([
  [{ nativeAmount: '-2468', metadata: { amountFiat: -3.1 } }, ['Sent Bitcoin', '- ₿ 0.000024', '3:07 PM', '$ 3.10']],
  [{ metadata: { category: 'expense:Food & Dining', name: 'Cafe' } }, ['Cafe', '+ ₿ 1.5', 'Expense:Food & Dining', '3:07 PM', '$ 0.00']],
  [{ metadata: { category: 'Gift:Books' } }, ['Received Bitcoin', '+ ₿ 1.5', '3:07 PM', '$ 0.00']],
  [
    { nativeAmount: '0', otherParams: { action: { name: 'stakeFioTokens' as const, params: { fioAddress: '' } } } },
    ['Stake BTC', '+ ₿ 0', '3:07 PM', '$ 0.00'],
  ],
  [{ metadata: { category: 'Expense' } }, ['Received Bitcoin', '+ ₿ 1.5', '3:07 PM', '$ 0.00']],
])('a row tells amount, name and category: %j', (changes, expected) => {
  expect(read(changes)).toEqual(expected)
})

test('the rate decides how exact an amount is, the name whose picture shows', () => {
  expect(read({ nativeAmount: '12345678', metadata: { name: 'jane roe' } }, { exchangeRates: { 'BTC_iso:USD': '50' } })).toContain('+ ₿ 0.12345')
  expect(screen.UNSAFE_getByType(Image).props.source).toEqual({ uri: 'file:///jane.png' })
  read({ metadata: { name: 'Constructor' } })
  expect(screen.UNSAFE_queryByType(Image)).toBeNull()
})
