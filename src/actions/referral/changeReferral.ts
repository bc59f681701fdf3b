import type { Action } from '../../state/Action'
import { accountReferralFile } from '../../state/settings/referralFiles'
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

/** Writes what the state holds now. Nobody waits for it. */
export const saveAccountReferral = (): ThunkAction<void> => (dispatch, getState) => {
  const { account, core } = getState()
  accountReferralFile.set(core.account, account.accountReferral).catch((error) => console.log('Failed to save the referral', String(error)))
}
