import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { getAmountWithFee, getCurrentFiat } from './transactionAmounts'
import { TransactionDetailsScene } from './TransactionDetailsScene'
import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { sendMail } from '../../../platform/mail'
import { startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { Actions } from '../../navigation/Actions'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'

jest.mock('../../../platform/mail', () => ({ sendMail: jest.fn(async () => true) }))
jest.mock('../../../platform/sounds', () => ({ playSendSound: async () => {} }))

let opened: TestAccount
let wallet: ZelkCurrencyWallet
const payee = '0x1111111111111111111111111111111111111111'
const getNewest = async () => (await wallet.getTransactions({ currencyCode: 'ETH', startEntries: 1 }))[0]

beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockImplementation(() => {})
  opened = await openTestAccount()
  wallet = opened.walletOf('ethereum')
  await startWallet(wallet)
})
afterAll(() => opened.core.close())

function show(zelkTransaction: ZelkTransaction) {
  const params = { navigation: { pop: jest.fn() } as never, route: { name: '', params: { zelkTransaction } } }
  render(
    <Provider store={opened.store}>
      <TransactionDetailsScene {...params} />
      <OverlayHost />
    </Provider>,
  )
}
const press = async (text: string) => fireEvent.press(await screen.findByText(text))
/** Modals leave slowly: the newest field is meant. */
async function type(text: string) {
  const field = (await screen.findAllByDisplayValue(/^/)).at(-1)!
  fireEvent.changeText(field, text)
  return field
}

test('what is written is kept whole, and shows at once', async () => {
  const received = await getNewest()
  show(received)
  await press('Notes')
  await type('First')
  await press('Save')
  await screen.findByText('First')
  await press('Category')
  await type('Gift')
  await press('Income:Gift')
  await screen.findByText('Income: Gift')
  await press('Sender Name')
  fireEvent(await type('Ann'), 'submitEditing')
  await screen.findByText('Ann')
  await press('Amount in USD')
  await type('-12,5')
  await press('Save')
  await screen.findByText('$ 12.50')
  const expected = { name: 'Ann', category: 'Income:Gift', notes: 'First', amountFiat: 12.5, bizId: 0 }
  await waitFor(async () => expect((await getNewest()).metadata).toEqual(expected))
})

test('what the payer adds after the payment outlives the next change', async () => {
  const received = await getNewest()
  show(received)
  await press('Category')
  await wallet.saveTxMetadata(received.txid, 'ETH', { name: 'ann@zelk', notes: 'For lunch' })
  await screen.findByText('For lunch')
  await type('Gift')
  await press('Income:Gift')
  await waitFor(async () => expect((await getNewest()).metadata).toMatchObject({ name: 'ann@zelk', category: 'Income:Gift', notes: 'For lunch' }))
})

test('a waiting payment goes out again with twice the fee, in place of the old one', async () => {
  const unsigned = await wallet.makeSpend({ spendTargets: [{ publicAddress: payee, nativeAmount: '1000000000000000' }], metadata: { name: 'Bob' } })
  const sent = await wallet.broadcastTx(await wallet.signTx(unsigned))
  await wallet.saveTx(sent)
  const replace = jest.spyOn(Actions, 'replace').mockImplementation(() => {})
  const { saveTx } = wallet
  jest.spyOn(wallet, 'saveTx').mockImplementationOnce(async (transaction) => {
    await saveTx(transaction)
    throw new Error('Disk full')
  })
  show(sent)
  await press('Accelerate this transaction')
  await screen.findByText('New Fee')
  const slider = screen.getByRole('adjustable')
  for (let step = 0; step < 4; step++) fireEvent(slider, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } })
  await waitFor(() => expect(replace).toHaveBeenCalled())
  const replacement = await getNewest()
  expect(replacement).toMatchObject({ networkFee: String(BigInt(sent.networkFee) * 2n), metadata: { name: 'Bob' } })
  expect(replace.mock.calls[0][1]).toMatchObject({ zelkTransaction: { txid: replacement.txid } })
  await screen.findByText(/Disk full/)
})

test("a swap's payment says what was agreed, and the support's mail takes no markup from it", async () => {
  const swapData = {
    plugin: { pluginId: 'swap', displayName: 'Swaps <Ltd>', supportEmail: 'help@swap.example' },
    payoutCurrencyCode: 'btc',
    payoutNativeAmount: '150000000',
    payoutWalletId: '',
    payoutAddress: 'bc1q',
    isEstimate: true,
  }
  const target = { currencyCode: 'ETH', nativeAmount: '2000000000000000000', publicAddress: payee }
  show({ ...(await getNewest()), spendTargets: [target, { ...target, publicAddress: '0x2' }], swapData })
  await screen.findByText('Exchange 2 Ξ\nTo 1.5 BTC\nEstimated Quote')
  expect(screen.queryByText('Exchange Status Page')).toBeNull()
  await press('help@swap.example')
  const [mail] = jest.mocked(sendMail!).mock.calls[0]
  expect(mail.body).toContain('Swaps &lt;Ltd&gt;<br />')
  expect(mail.body).toContain(`Exchange Address:<br />  ${payee}<br />0x2<br />Exchange Unique ID:<br />`)
})

test('amounts are shown beside their fee, and their value beside what it was', () => {
  const unit = { name: 'BTC', multiplier: '100000000' }
  const sent = { nativeAmount: '-150010000', networkFee: '10000' } as ZelkTransaction
  expect(getAmountWithFee(sent, unit, '₿')).toBe('₿ 1.5 (+ 0.0001 fee)')
  expect(getAmountWithFee(sent, unit, '')).toBe(' 1.5 (+ 0.0001 BTC fee)')
  expect(getAmountWithFee({ ...sent, nativeAmount: '150010000' }, unit, '₿')).toBe('₿ 1.5001')
  expect(getAmountWithFee({ ...sent, networkFee: '0' }, unit, '')).toBe(' 1.5001')
  expect(getCurrentFiat('12.5', 10)).toEqual({ amount: '12.50', percentage: '25.00', isLess: false })
  expect(getCurrentFiat('7.5', 10)).toEqual({ amount: '7.50', percentage: '25.00', isLess: true })
  expect(getCurrentFiat('0', 10)).toEqual({ amount: '0.00', percentage: '100.00', isLess: true })
  expect(getCurrentFiat('0', 0)).toEqual({ amount: '0.00', percentage: '0.00', isLess: false })
  expect(getCurrentFiat('9.9996', 10)).toEqual({ amount: '10.00', percentage: '0.00', isLess: false })
})
