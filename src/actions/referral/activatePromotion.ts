import { changeReferral } from './changeReferral'
import { readAnswer, utilWaterfall } from './utilWaterfall'
import { lockStartDates } from '../../helpers/referral'
import { servers } from '../../helpers/servers'
import { cutToLine } from '../../helpers/text'
import { holdAccount } from '../../state/holdAccount'
import { asTweaks } from '../../state/settings/asReferral'
import type { ThunkAction } from '../../state/thunk'

/** The account joins a promotion. */
export const activatePromotion =
  (installerId: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    if (servers.utility === '') throw new Error('This build names no server for promotions')
    const { isHere } = holdAccount(getState)
    const response = await utilWaterfall(`api/v1/promo?installerId=${encodeURIComponent(installerId)}`)
    if (response.status === 404) throw new Error(`Invalid promotion code ${cutToLine(installerId)}`)
    const { messages, plugins } = asTweaks.parse(await readAnswer(response))
    if (!isHere()) return

    const now = new Date()
    const data = { installerId, hiddenMessages: {}, messages: lockStartDates(messages, now), plugins: lockStartDates(plugins, now) }
    dispatch(changeReferral({ type: 'PROMOTION_ADDED', data }))
  }
