import { getSubcategories, setNewSubcategory } from './subcategories'
import { fetchMoreTransactions, setTransactionDetails } from './transactionList'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { watchWallet } from '../../services/watchWallet'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'

let opened: TestAccount
let bitcoin: ZelkCurrencyWallet
let ether: ZelkCurrencyWallet
const cleanups: Array<() => void> = []

const codeOf = (wallet: ZelkCurrencyWallet) => wallet.currencyInfo.currencyCode
const getList = () => opened.store.getState().ui.scenes.transactionList
const select = (wallet: ZelkCurrencyWallet) =>
  opened.store.dispatch({ type: 'UI/WALLETS/SELECT_WALLET', data: { walletId: wallet.id, currencyCode: codeOf(wallet) } })
const fetchMore = (wallet: ZelkCurrencyWallet, reset = false) => opened.store.dispatch(fetchMoreTransactions(wallet.id, codeOf(wallet), reset))

async function payIn(wallet: ZelkCurrencyWallet, count: number, start = Date.now() / 1000 - 1e6) {
  const { publicAddress: address } = await wallet.getReceiveAddress()
  const { pluginId } = wallet.currencyInfo
  return await opened.core.control.payInMany(Array.from({ length: count }, (_, i) => ({ pluginId, address, amount: '1000', date: start + i })))
}
async function until(isTrue: () => boolean) {
  while (!isTrue()) await new Promise((resolve) => setTimeout(resolve, 5))
}

beforeAll(async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  opened = await openTestAccount()
  bitcoin = opened.walletOf('bitcoin')
  ether = opened.walletOf('ethereum')
  for (const wallet of [bitcoin, ether]) {
    await wallet.changePaused(false)
    await until(() => wallet.syncRatio === 1)
  }
  // each wallet has a first payment
  await payIn(bitcoin, 54)
  await payIn(ether, 4)
  await until(() => BigInt(bitcoin.balances.BTC) % 100000n === 54000n && BigInt(ether.balances.ETH) % 10000n === 4000n)
  cleanups.push(...[bitcoin, ether].map((wallet) => watchWallet(wallet, opened.store.dispatch)))
})
afterAll(async () => {
  cleanups.forEach((cleanup) => cleanup())
  await opened.core.close()
})

test('a history loads page by page, and grows by what arrives', async () => {
  select(bitcoin)
  const ranges = jest.spyOn(bitcoin, 'getTransactions')
  await fetchMore(bitcoin, true)
  expect(getList()).toMatchObject({ currentEndIndex: 9, numTransactions: 55 })
  await fetchMore(bitcoin)
  const [txid] = await payIn(bitcoin, 1, Date.now() / 1000)
  await until(() => getList().numTransactions === 56)
  expect(getList().transactions).toHaveLength(41)
  expect(getList().transactionIdMap[txid]).toBe(0)
  await fetchMore(bitcoin)
  await fetchMore(bitcoin)
  expect(ranges.mock.calls.map(([{ startIndex, startEntries }]) => [startIndex, startEntries])).toEqual([
    [0, 10],
    [10, 30],
    [0, 41],
    [41, undefined],
  ])
  expect(getList().transactions.map(({ key }) => key)).toEqual([...Array(56).keys()])
  expect(Object.keys(getList().transactionIdMap)).toHaveLength(56)
})

test('a late page never shows under another wallet, and who comes back sees the first page', async () => {
  select(bitcoin)
  await fetchMore(bitcoin, true)
  const late = fetchMore(bitcoin)
  select(ether)
  await Promise.all([late, fetchMore(ether)])
  expect(getList()).toMatchObject({ currentWalletId: ether.id, numTransactions: 5 })

  const page = fetchMore(ether, true)
  select(bitcoin)
  select(ether)
  await Promise.all([page, fetchMore(ether)])
  expect(getList().transactions).toHaveLength(5)
})

test("notes are saved in the payment's own wallet, and show in its list", async () => {
  select(ether)
  await fetchMore(ether, true)
  const [transaction] = getList().transactions
  select(bitcoin)
  await fetchMore(bitcoin, true)
  await opened.store.dispatch(setTransactionDetails(transaction, { name: 'Coffee', category: 'Expense:Food' }))
  await opened.store.dispatch(setTransactionDetails(getList().transactions[0], { name: 'Rent' }))
  expect(getList().transactions[0].metadata).toMatchObject({ name: 'Rent' })
  select(ether)
  await fetchMore(ether)
  expect(getList().transactions[0]).toMatchObject({ txid: transaction.txid, metadata: { name: 'Coffee', category: 'Expense:Food' } })
})

test('a new category joins those that are saved, once', async () => {
  const { account, store } = opened
  const getCategories = () => store.getState().ui.scenes.transactionDetails.subcategories
  await account.fileStore.setText('Categories.json', '{"categories":["Expense:Groceries","Income:Sales"]}')
  await Promise.all(['Income:Rent', 'Expense:ATM Fee', 'Income:Rent'].map((category) => store.dispatch(setNewSubcategory(category))))
  const all = ['Expense:ATM Fee', 'Expense:Groceries', 'Income:Rent', 'Income:Sales']
  expect(getCategories()).toEqual(all)
  await account.fileStore.setText('Categories.json', JSON.stringify({ categories: all.slice(1) }))
  await store.dispatch(getSubcategories())
  expect(getCategories()).toEqual(all.slice(1))
})
