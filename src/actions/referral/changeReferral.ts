import { saveAccountReferral } from './saveAccountReferral'
import type { Action } from '../../state/Action'
import type { ThunkAction } from '../../state/thunk'
import type { TweakSource } from '../../state/types/referral'

const change =
  (action: Action): ThunkAction<void> =>
  (dispatch) => {
    dispatch(action)
    dispatch(saveAccountReferral())
  }

export const removePromotion = (installerId: string) => change({ type: 'PROMOTION_REMOVED', data: installerId })

/** The message stays closed on all devices. */
export const hideMessageTweak = (messageId: string, source: TweakSource) => change({ type: 'MESSAGE_TWEAK_HIDDEN', data: { messageId, source } })

/** The user's own choice of a swap provider counts from now on. */
export const ignoreAccountSwap = (ignore = true) => change({ type: 'ACCOUNT_SWAP_IGNORED', data: ignore })
