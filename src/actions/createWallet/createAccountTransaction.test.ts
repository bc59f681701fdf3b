import { createAccountTransaction } from './createAccountTransaction'
import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import * as navigation from '../../navigation/Actions'
import type { SendSceneParams } from '../../navigation/sceneParams'
import { makeStore } from '../../state/makeStore'

jest.mock('../../../platform/systemAlert', () => ({ showSystemAlert: jest.fn() }))
let mockPayment: SendSceneParams
jest.mock('../send/openPayment', () => ({ openPayment: (params: SendSceneParams) => async () => void (mockPayment = params) }))

test('the steps of an activation close as soon as it is paid, and stay after a failure', async () => {
  const close = jest.fn()
  jest.spyOn(navigation, 'findScene').mockReturnValue({ close } as never)
  const currencyInfo = { pluginId: 'eos', currencyCode: 'EOS', denominations: [], metaTokens: [] }
  const currencyConfig = { eos: { currencyInfo, otherMethods: { validateAccount: async () => ({ result: 'AccountAvailable' }) } } }
  const currencyWallets = {
    eos: { currencyInfo, otherMethods: {} },
    payer: { currencyInfo: { pluginId: 'bitcoin' }, saveTxMetadata: () => new Promise(() => {}) },
  }
  const store = makeStore()
  store.dispatch({ type: 'LOGIN', data: { currencyConfig, currencyWallets } as unknown as ZelkAccount })
  await store.dispatch(createAccountTransaction('eos', 'alicealice12', 'payer'))

  const { onDone } = mockPayment!.guiMakeSpendInfo!
  onDone!(new Error('The network is gone'))
  expect(close).not.toHaveBeenCalled()
  onDone!(null, { txid: 'paid' } as ZelkTransaction)
  expect(close).toHaveBeenCalledTimes(1)
})
