import { openWallet } from './openWallet'
import type { Dispatch, GetState } from '../../state/thunk'

test.each([
  ['wallet:bitcoin', '', 1],
  ['wallet:eos', 'alice', 1],
  ['wallet:eos', '', 0],
])('%s at the address "%s" is selected and opens %d scenes', (type, publicAddress, opened) => {
  const dispatch = jest.fn() as jest.Mock & Dispatch
  const openScene = jest.fn()
  const getState = () => ({ ui: { wallets: { byId: { a: { type, receiveAddress: { publicAddress } } } } } })
  openWallet('a', 'EOS', openScene)(dispatch, getState as unknown as GetState)
  expect(dispatch).toHaveBeenCalledTimes(1)
  expect(openScene).toHaveBeenCalledTimes(opened)
})
