import { launchBitPay } from './launchBitPay'
import { sendConfirmationUpdateTx } from './sendConfirmationUpdateTx'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { translateError } from '../../helpers/errors'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'

let mockPayment: any
jest.mock('../../navigation/Actions', () => ({
  Actions: { push: (_: string, params: unknown) => (mockPayment = params) },
  findScene: () => ({ close: () => (mockPayment = undefined) }),
}))

const invoice = 'https://invoices.example/i/X1'
const litecoin = 'ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9'
const bitcoin = 'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4'
const output = (amount = 50_000, address = litecoin) => ({ amount, address })
const instruction = (outputs: object[] | undefined = [output()]) => ({ type: 'transaction', requiredFeeRate: 1.01, outputs })
const option = (currency: string) => ({
  chain: currency,
  currency,
  network: 'main',
  estimatedAmount: 1,
  requiredFeeRate: 1,
  minerFee: 0,
  decimals: 8,
  selected: false,
})
const expires = '2999-01-01T00:15:00Z'
const head = { time: '2026-01-01T00:00:00Z', expires, memo: '', paymentUrl: '', paymentId: 'X1' }

let open: TestAccount
let wallet: ZelkCurrencyWallet
let asked: Array<{ kind: string; body?: any }>

/** Answers like the payment processor, but for what the test says. */
function play({ codes = ['BTC', 'ETH', 'LTC'], instructions = [instruction()] as object[], verify = (txs: object[]) => txs, status = 200, text = '' } = {}) {
  asked = []
  globalThis.fetch = jest.fn(async (_: string, { body, headers }: any) => {
    const kind = (headers.Accept ?? headers['Content-Type']).replace('application/payment-', '')
    const question = body && JSON.parse(body)
    asked.push({ kind, body: question })
    const answers: { [kind: string]: () => object } = {
      options: () => ({ ...head, paymentOptions: codes.map(option) }),
      request: () => ({ ...head, chain: question.chain, network: 'main', instructions }),
      verification: () => ({ memo: '', payment: { currency: question.chain, chain: question.chain, transactions: verify(question.transactions) } }),
    }
    return { status, text: async () => text, json: async () => answers[kind]() }
  }) as never
}
const pay = (uri = invoice, options: Parameters<typeof launchBitPay>[1] = { wallet }) => open.store.dispatch(launchBitPay(uri, options))

const originalFetch = globalThis.fetch
beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockReturnValue()
  open = await openTestAccount()
  const create = async (pluginId: string, address: string) => {
    const created = await open.account.createCurrencyWallet(`wallet:${pluginId}`, { name: pluginId, fiatCurrencyCode: 'iso:USD' })
    const { publicAddress } = await created.getReceiveAddress()
    await open.core.control.payIn({ pluginId, address: publicAddress, amount: '1000000' })
    await open.core.control.makeBlock()
    await startWallet(created)
    return created
  }
  wallet = await create('litecoin', litecoin)
})
beforeEach(() => (mockPayment = undefined))
afterAll(async () => {
  globalThis.fetch = originalFetch
  await open.core.close()
})

test('an invoice becomes a locked payment, once the merchant has seen what would be paid', async () => {
  play()
  await pay()
  expect(asked.map(({ kind }) => kind)).toEqual(['options', 'request', 'verification'])
  expect(asked[1].body).toEqual({ chain: 'LTC', currency: 'LTC' })
  expect(mockPayment).toMatchObject({
    selectedWalletId: wallet.id,
    selectedCurrencyCode: 'LTC',
    guiMakeSpendInfo: {
      nativeAmount: '50000',
      publicAddress: litecoin,
      lockInputs: true,
      dismissAlert: true,
      customNetworkFee: { satPerByte: 2 },
      metadata: { name: 'BitPay Invoice ID: X1', notes: 'BitPay Invoice ID: X1' },
    },
  })
  mockPayment.guiMakeSpendInfo.onDone(null)
  expect(mockPayment).toBeUndefined()

  play({ instructions: [{ ...instruction(), requiredFeeRate: 0 }] })
  await pay()
  expect(mockPayment.guiMakeSpendInfo.customNetworkFee).toBeUndefined() // the network wants a fee all the same
})

test('whatever fee the user chooses, the merchant gets the one that the invoice requires', async () => {
  play({ instructions: [{ ...instruction(), requiredFeeRate: 321 }] })
  await pay()
  await open.store.dispatch(sendConfirmationUpdateTx({ ...mockPayment.guiMakeSpendInfo, networkFeeOption: 'low' }, true, wallet.id, 'LTC', true))
  expect(open.store.getState().ui.scenes.sendConfirmation.transaction).toMatchObject({ networkFeeOption: 'low', feeRateUsed: { satPerVByte: 321 } })
})

test('a test invoice is paid with test coins alone', async () => {
  const testWallet = await open.account.createCurrencyWallet('wallet:bitcointestnet', { name: 'Test', fiatCurrencyCode: 'iso:USD' })
  play({ codes: ['BTC', 'LTC'] })
  const choose = jest.spyOn(OverlayHost, 'show').mockResolvedValueOnce({ walletId: testWallet.id, currencyCode: 'TESTBTC' })
  const { currencyWallets } = open.account
  await pay('https://test.invoices.example/i/X1', { currencyWallets }).catch(() => {}) // it holds nothing
  const [picker] = choose.mock.calls[0]
  expect((picker({} as never) as any).props.allowedCurrencyCodes).toEqual(['LTC-LTC', 'TESTBTC-TESTBTC'])
  expect(asked[1].body).toEqual({ chain: 'BTC', currency: 'BTC' })

  play()
  choose.mockResolvedValueOnce({}) // closed
  await pay(invoice, { currencyWallets })
  expect(asked).toHaveLength(1)
})

test.each<[string, Parameters<typeof play>[0], object]>([
  ['FetchFailed', { status: 204, text: 'gone' }, { header: 'payment-options', statusCode: '204', text: ': gone' }],
  ['FetchFailed', { status: 502, text: '<!DOCTYPE HTML>' }, { text: '' }],
  ['FetchFailed', { status: 500, text: 'x'.repeat(5000) }, { text: `: ${'x'.repeat(200)}` }],
  ['InvalidPaymentOption', { codes: ['BTC', 'ETH', 'DOGE'] }, { text: 'BTC, DOGE' }],
  ['MultiInstructionInvoice', { instructions: [instruction(), instruction()] }, {}],
  ['EmptyOutputInvoice', { instructions: [] }, {}],
  ['EmptyOutputInvoice', { instructions: [{ type: 'transaction' }] }, {}],
  ['MultiOutputInvoice', { instructions: [instruction([output(), output()])] }, {}],
  ['TxVerificationMismatch', { verify: (txs) => [...txs, ...txs] }, {}],
  ['TxVerificationMismatch', { verify: () => [{ tx: '00' }] }, {}],
])('%s: nothing is paid', async (code, server, details) => {
  play(server)
  await expect(pay()).rejects.toMatchObject({ name: 'BitPayError', code, ...details })
  expect(mockPayment).toBeUndefined()
})

test('a web page in place of an answer is told in a sentence', async () => {
  globalThis.fetch = jest.fn(async () => new Response('<!DOCTYPE html>')) as never
  const failure = await pay().catch((error: unknown) => translateError(error))
  expect(failure).toBe('The server gave an answer that can’t be read.')
})

test('an expired invoice opens no payment, and one that expires meanwhile lets no money out', async () => {
  const tell = jest.spyOn(OverlayHost, 'show').mockClear().mockResolvedValue(undefined)
  const now = jest.spyOn(Date, 'now')
  play()
  await pay()
  const { beforeTransaction } = mockPayment.guiMakeSpendInfo
  await beforeTransaction()
  expect(tell).not.toHaveBeenCalled()

  now.mockReturnValue(Date.parse(expires))
  await expect(beforeTransaction()).rejects.toThrow()
  expect((tell.mock.lastCall![0]({} as never) as any).props.message).toContain('check the date and time')
  mockPayment = undefined
  await pay()
  expect(mockPayment).toBeUndefined()
  expect(tell).toHaveBeenCalledTimes(2)
  for (const spy of [now, tell]) spy.mockRestore()
})

test('amounts that no number can hold, and foreign addresses, are refused', async () => {
  for (const wrong of [output(2 ** 60), output(0.5), output(1000, bitcoin)]) {
    play({ instructions: [instruction([wrong])] })
    await expect(pay()).rejects.toThrow()
    expect(mockPayment).toBeUndefined()
  }
})
