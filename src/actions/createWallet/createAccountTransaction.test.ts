/*
 * Drives the payment for a new account's name with a fake account and a replaced openPayment. That
 * replacement keeps the parameters it gets, so a test can call onDone itself, as the payment scene
 * would. The second test changes the answer of validateAccount and the scene's position for good,
 * so the order of the tests matters.
 */
import { createAccountTransaction } from './createAccountTransaction'
import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import * as navigation from '../../navigation/Actions'
import type { SendSceneParams } from '../../navigation/sceneParams'
import { makeStore } from '../../state/makeStore'

jest.mock('../../../platform/systemAlert', () => ({ showSystemAlert: jest.fn() }))
/**
 * Jest moves jest.mock calls above the imports and lets their factories use outer variables only
 * if the names begin with "mock".
 */
let mockPayment: SendSceneParams
jest.mock('../send/openPayment', () => ({ openPayment: (params: SendSceneParams) => async () => void (mockPayment = params) }))

const currencyInfo = { pluginId: 'eos', currencyCode: 'EOS', denominations: [], metaTokens: [] }
const validateAccount = jest.fn(async () => ({ result: 'AccountAvailable' }))
/**
 * The payer's saveTxMetadata stays pending, which holds the work after a payment at that step: the
 * steps must close without waiting for it.
 */
const currencyWallets = {
  eos: { currencyInfo, otherMethods: {} },
  payer: { currencyInfo: { pluginId: 'bitcoin' }, saveTxMetadata: () => new Promise(() => {}) },
}
const store = makeStore()
store.dispatch({
  type: 'LOGIN',
  data: { currencyConfig: { eos: { currencyInfo, otherMethods: { validateAccount } } }, currencyWallets } as unknown as ZelkAccount,
})
const pay = () => store.dispatch(createAccountTransaction('eos', 'alicealice12', 'payer'))

test('the steps of an activation close as soon as it is paid, and stay after a failure', async () => {
  const close = jest.fn()
  // Both the steps and their fallback are looked up by findScene, so this one object stands for
  // whichever is found.
  jest.spyOn(navigation, 'findScene').mockReturnValue({ close } as never)
  await pay()

  const { onDone } = mockPayment!.guiMakeSpendInfo!
  onDone!(new Error('The network is gone'))
  expect(close).not.toHaveBeenCalled()
  onDone!(null, { txid: 'paid' } as ZelkTransaction)
  expect(close).toHaveBeenCalledTimes(1)
})

test('a name that is gone is told only to those who still wait: their own payment may have taken it', async () => {
  jest.spyOn(console, 'log').mockReturnValue()
  const refusal = new Error('This account is no longer available')
  validateAccount.mockRejectedValue(refusal)
  // The scene is still in front here, so the refusal reaches the caller unchanged.
  await expect(pay()).rejects.toBe(refusal)
  // With the scene no longer in front, the same refusal is swallowed and the thunk just resolves.
  jest.spyOn(navigation, 'holdScene').mockReturnValue({ isInFront: () => false } as never)
  await pay()
})
