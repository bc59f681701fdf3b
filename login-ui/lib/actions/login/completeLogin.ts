import { submitLogin } from './submitLogin'
import type { ZelkAccount } from '../../../../core-shim/types/account'
import { setMostRecentUsers } from '../../helpers/recentUsers'
import type { ThunkAction } from '../../state/thunk'

/** What follows every login, on the way to the host. */
export const completeLogin =
  (account: ZelkAccount): ThunkAction<Promise<void>> =>
  async (dispatch) => {
    await setMostRecentUsers(account.username).catch((error: unknown) => console.log(String(error)))
    await dispatch(submitLogin(account))
  }
