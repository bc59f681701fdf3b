import type { ThunkAction } from './thunk'
import type { ZelkAccount } from '../../core-shim/types/account'

/** By the account's id: what became of something that its user had begun before a logout. */
const untold = new Map<string, Array<() => void>>()

/** Tells the account's user, if need be after their next login. */
export const tellUser =
  ({ id }: ZelkAccount, tell: () => void): ThunkAction<void> =>
  (_dispatch, getState) => {
    if (getState().core.account.id === id) tell()
    else untold.set(id, [...(untold.get(id) ?? []), tell])
  }

export function tellAfterLogin({ id }: ZelkAccount): void {
  for (const tell of untold.get(id) ?? []) tell()
  untold.delete(id)
}
