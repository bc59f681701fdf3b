/*
 * Runs the quote request against a real store and a fake wallet whose answers the test controls.
 * Fake timers let it step over the time limit without waiting. Two requests overlap first, then a
 * third one gets no answer.
 */
import { fetchWalletAccountActivationPaymentInfo } from './accountActivation'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { makeStore } from '../../state/makeStore'

const store = makeStore()
const getSlice = () => store.getState().ui.scenes.createWallet

beforeAll(() => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockImplementation(() => {})
  jest.spyOn(OverlayHost, 'show').mockResolvedValue(undefined)
})

test('a quote counts until the user asks for another one, and so does its time-out', async () => {
  jest.useFakeTimers()
  // The wallet answers with whatever promise is passed in, so the test decides when and whether a
  // quote arrives.
  const ask = (quote: Promise<unknown>, signal?: AbortSignal) => {
    const wallet = { otherMethods: { getAccountActivationQuote: () => quote } } as unknown as ZelkCurrencyWallet
    const names = { requestedAccountName: 'alicealice12', ownerPublicKey: '', activePublicKey: '', requestedAccountCurrencyCode: 'EOS' }
    return store.dispatch(fetchWalletAccountActivationPaymentInfo({ ...names, currencyCode: 'BTC' }, wallet, signal))
  }
  const old = new AbortController()
  let answerLate = (_quote: unknown) => {}
  const late = ask(new Promise((resolve) => (answerLate = resolve)), old.signal)
  // Aborting clears the first request's timer and makes its later answer count for nothing.
  old.abort()
  await ask(Promise.resolve({ paymentAddress: 'new', amount: '1' }))
  answerLate({ paymentAddress: 'old', amount: '2' })
  await late
  // Longer than the limit of 26,000 ms: a timer left over from either request would have set the
  // error by now.
  jest.advanceTimersByTime(60_000)
  expect(getSlice()).toMatchObject({
    walletAccountActivationPaymentInfo: { paymentAddress: 'new', currencyCode: 'BTC' },
    walletAccountActivationQuoteError: '',
  })

  // This promise stays pending, so only the timer can end the wait: nothing after 25,999 ms, the
  // error one millisecond later.
  void ask(new Promise(() => {}))
  jest.advanceTimersByTime(25_999)
  expect(getSlice().walletAccountActivationQuoteError).toBe('')
  jest.advanceTimersByTime(1)
  expect(getSlice().walletAccountActivationQuoteError).toBe('Network Timeout')
  jest.useRealTimers()
})
