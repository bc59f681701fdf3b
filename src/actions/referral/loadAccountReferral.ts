import { activatePromotion } from './activatePromotion'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { runWithTimeout } from '../../helpers/async'
import { lockStartDates } from '../../helpers/referral'
import { holdAccount } from '../../state/holdAccount'
import { asAccountReferral, asReferralCache } from '../../state/settings/asReferral'
import { accountReferralFile, referralCacheFile } from '../../state/settings/referralFiles'
import type { Dispatch, GetState, ThunkAction } from '../../state/thunk'

const patience = 2000 // for the server

/** Never fails. A new account inherits who brought the app to this device. */
export const loadAccountReferral =
  (account: ZelkAccount): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    const [cache, referral] = await Promise.all([referralCacheFile.find(account), accountReferralFile.find(account)])
    if (!isHere()) return
    if (referral == null && account.newAccount) {
      try {
        return await copyDeviceReferral(account, dispatch, getState)
      } catch (error) {
        console.log('Failed to save the referral', String(error))
        if (!isHere()) return
      }
    }
    dispatch({ type: 'ACCOUNT_REFERRAL_LOADED', data: { cache: cache ?? asReferralCache.parse({}), referral: referral ?? asAccountReferral.parse({}) } })
  }

async function copyDeviceReferral(account: ZelkAccount, dispatch: Dispatch, getState: GetState): Promise<void> {
  const { isHere } = holdAccount(getState)
  const { currencyCodes, installerId, messages, plugins } = getState().deviceReferral
  const creationDate = new Date()
  const cache = { accountMessages: lockStartDates(messages, creationDate), accountPlugins: lockStartDates(plugins, creationDate) }
  const referral = { ...asAccountReferral.parse({}), creationDate, installerId, currencyCodes }
  dispatch({ type: 'ACCOUNT_REFERRAL_LOADED', data: { cache, referral } })
  await Promise.all([accountReferralFile.set(account, referral), referralCacheFile.set(account, cache)])

  if (installerId == null || !isHere()) return
  await runWithTimeout(activatePromotion(installerId)(dispatch, getState), patience).catch((error) => console.log('No promotion', String(error)))
}
