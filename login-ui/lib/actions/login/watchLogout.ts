import type { ZelkAccount } from '../../../../core-shim/types/account'
import type { ThunkAction } from '../../state/thunk'

/** Once the account is logged out, its screen starts anew. */
export const watchLogout =
  (account: ZelkAccount): ThunkAction<void> =>
  (dispatch) => {
    account.watch('loggedIn', (loggedIn: boolean) => {
      if (!loggedIn) dispatch({ type: 'RESET_APP' })
    })
  }
