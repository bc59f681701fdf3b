import type { GetState } from './thunk'

/** The account that a thunk begins with, and whether it is still the open one: to be asked after every wait. */
export function holdAccount(getState: GetState) {
  const { account } = getState().core
  return { account, isHere: () => getState().core.account === account }
}
