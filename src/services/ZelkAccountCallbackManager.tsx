import { useEffect } from 'react'

import { watchSecurityAlerts } from '../../login-ui/lib/index'
import { logoutRequest } from '../actions/account/logoutRequest'
import { showSecurityAlerts } from '../actions/account/showSecurityAlerts'
import { updateExchangeRates } from '../actions/rates/updateExchangeRates'
import { updateWalletsRequest } from '../actions/wallets/updateWalletsRequest'
import { useSelector, useStore } from '../state/hooks'

/** Follows the account's list of wallets, its rates and its end. */
export function ZelkAccountCallbackManager() {
  const { dispatch, getState } = useStore()
  const account = useSelector((state) => state.core.account)
  useEffect(() => {
    if (account.id == null) return
    function handleLoggedIn() {
      // After the user's own logout the state holds the account no more.
      if (account.loggedIn || getState().core.account !== account) return
      console.log('onLoggedOut')
      dispatch(logoutRequest())
    }
    const handleWallets = () => void dispatch(updateWalletsRequest())

    const cleanups = [
      account.watch('currencyWallets', handleWallets),
      account.watch('loggedIn', handleLoggedIn),
      watchSecurityAlerts(account, (hasAlerts) => {
        if (hasAlerts) showSecurityAlerts()
      }),
      account.rateCache.on('update', () => void dispatch(updateExchangeRates())),
    ]
    // This code may have loaded after the login.
    handleLoggedIn()
    if (getState().ui.settings.loginStatus) handleWallets()
    return () => cleanups.forEach((cleanup) => cleanup())
  }, [account, dispatch, getState])
  return null
}
