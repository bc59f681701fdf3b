import { readAnswer, utilWaterfall } from './utilWaterfall'
import { lockStartDates } from '../../helpers/referral'
import { servers } from '../../helpers/servers'
import { holdAccount } from '../../state/holdAccount'
import { asTweaks } from '../../state/settings/asReferral'
import { referralCacheFile } from '../../state/settings/referralFiles'
import type { ThunkAction } from '../../state/thunk'

/** Asks what the server has for an account that came this way at that time. */
export const refreshAccountReferral = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  if (servers.utility === '') return
  const { account, isHere } = holdAccount(getState)
  const { creationDate = new Date('2018-01-01'), installerId = 'no-installer-id' } = getState().account.accountReferral
  const answer = await readAnswer(await utilWaterfall(`api/v1/partner?installerId=${encodeURIComponent(installerId)}`))
  const { messages, plugins } = asTweaks.parse(answer)
  if (!isHere()) return

  const cache = { accountMessages: lockStartDates(messages, creationDate), accountPlugins: lockStartDates(plugins, creationDate) }
  dispatch({ type: 'ACCOUNT_TWEAKS_REFRESHED', data: cache })
  referralCacheFile.set(account, cache).catch((error) => console.log('Failed to save the promotions', String(error)))
}
