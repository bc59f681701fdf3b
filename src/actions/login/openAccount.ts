import type { ZelkAccount } from '../../../core-shim/types/account'
import { loadModule } from '../../../ui-kit/loadModule'
import type { ThunkAction } from '../../state/thunk'
import type { AccountInitData } from '../../state/types/AccountInitData'

/** The session's code isn't needed before somebody logs in. */
export const loadSession = () => loadModule(() => import('../account/initializeAccount'))

/** Opens the app for an account that the login UI has logged in. */
export const openAccount =
  (account: ZelkAccount, touchIdInfo: AccountInitData['touchIdInfo'] = { isTouchEnabled: false, isTouchSupported: false }): ThunkAction<Promise<void>> =>
  async (dispatch) => {
    const { initializeAccount } = await loadSession()
    await dispatch(initializeAccount(account, touchIdInfo))
  }
