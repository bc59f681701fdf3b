import { activatePromotion } from './activatePromotion'
import { readAnswer, utilWaterfall } from './utilWaterfall'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { runWithTimeout } from '../../helpers/async'
import { lockStartDates } from '../../helpers/referral'
import { servers } from '../../helpers/servers'
import { holdAccount } from '../../state/holdAccount'
import { asAccountReferral, asReferralCache, asTweaks } from '../../state/settings/asReferral'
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

/** Asks the server for the messages and preferences of whoever brought the account here. */
export const refreshAccountReferral = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  if (servers.utility === '') return
  const { account, isHere } = holdAccount(getState)
  const { creationDate = new Date('2018-01-01'), installerId = 'no-installer-id' } = getState().account.accountReferral
  const answer = await readAnswer(await utilWaterfall(`api/v1/partner?installerId=${encodeURIComponent(installerId)}`))
  const tweaks = asTweaks.safeParse(answer)
  if (!tweaks.success) return console.log('Unusable promotions', tweaks.error.message) // nobody asked for them
  if (!isHere()) return

  const { messages, plugins } = tweaks.data
  const cache = { accountMessages: lockStartDates(messages, creationDate), accountPlugins: lockStartDates(plugins, creationDate) }
  dispatch({ type: 'ACCOUNT_TWEAKS_REFRESHED', data: cache })
  referralCacheFile.set(account, cache).catch((error) => console.log('Failed to save the promotions', String(error)))
}
