import { holdAccount } from '../../state/holdAccount'
import type { GetState } from '../../state/thunk'

let newest: object | undefined

/** For a payment that has to be looked up first. Only the one asked for last is still wanted: a slow server's must not take the place of a newer one. */
export function holdPayment(getState: GetState) {
  const payment = (newest = {})
  const { account, isHere } = holdAccount(getState)
  return { account, isWanted: () => isHere() && newest === payment }
}
