import { createFirstWallets } from './createFirstWallets'
import { logoutRequest } from './logoutRequest'
import { readInitData } from './readInitData'
import { showSecurityAlerts } from './showSecurityAlerts'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { hasSecurityAlerts } from '../../../login-ui/lib/index'
import { showError } from '../../components/themed/showError'
import { Actions } from '../../navigation/Actions'
import { ZELK } from '../../navigation/sceneKeys'
import { holdAccount } from '../../state/holdAccount'
import { tellAfterLogin } from '../../state/tellUser'
import type { ThunkAction } from '../../state/thunk'
import type { AccountInitData } from '../../state/types/AccountInitData'
import { expiredFioNamesCheckDates } from '../fio/domainExpiry'
import { attachToUser } from '../push/attachToUser'
import { updateExchangeRates } from '../rates/updateExchangeRates'
import { loadAccountReferral, refreshAccountReferral } from '../referral/loadAccountReferral'
import { refreshSpendingLimit } from '../settings/refreshSpendingLimit'
import { getEnabledTokens, updateWalletsEnabledTokens } from '../tokens/enabledTokens'
import { updateWalletsRequest } from '../wallets/updateWalletsRequest'

/** Opens the app for an account that has just logged in. The first scene waits for the settings alone. */
export const initializeAccount =
  (account: ZelkAccount, touchIdInfo?: AccountInitData['touchIdInfo']): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { activeWalletIds } = account
    dispatch({ type: 'LOGIN', data: account })
    const { isHere } = holdAccount(getState)
    Actions.push(ZELK)
    if (hasSecurityAlerts(account)) showSecurityAlerts()
    void dispatch(attachToUser())

    const walletInfos = account.allKeys.map(({ id, keys, ...info }) => info)
    console.log('Wallet Infos:', walletInfos)

    try {
      dispatch({ type: 'INSERT_WALLET_IDS_FOR_PROGRESS', data: { activeWalletIds } })
      const records = dispatch(updateWalletsRequest())
      const data = await readInitData(account, getState)
      if (!isHere()) return
      dispatch({ type: 'ACCOUNT_INIT_COMPLETE', data: { ...data, touchIdInfo } })
      tellAfterLogin(account)
      void dispatch(refreshSpendingLimit())
      void dispatch(updateExchangeRates())

      const referral = dispatch(loadAccountReferral(account))
      if (activeWalletIds.length === 0) {
        await referral
        if (isHere()) await dispatch(createFirstWallets(account, data.defaultIsoFiat))
        if (isHere()) await dispatch(updateWalletsRequest())
      } else {
        await records
        await dispatch(getEnabledTokens(...activeWalletIds))
        if (isHere()) updateWalletsEnabledTokens(getState)
        await referral
      }
      if (!isHere()) return
      void dispatch(expiredFioNamesCheckDates())
      void dispatch(refreshAccountReferral())
    } catch (error) {
      if (!isHere()) return
      if (getState().ui.settings.loginStatus == null) dispatch(logoutRequest(account.username))
      showError(error)
    }
  }
