import type { GetState } from './thunk'

/** The account that a thunk begins with, and whether it is still the open one: to be asked after every wait. */
export function holdAccount(getState: GetState) {
  const { account } = getState().core
  return {
    account,
    isHere: () => getState().core.account === account,
    /** After a new login too. The wallets are other ones by then, but the end of what has run meanwhile concerns the same user. */
    isSameUser: () => getState().core.account.id === account.id,
  }
}
