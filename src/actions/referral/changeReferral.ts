import { account } from '../../state/account'
import type { Action } from '../../state/Action'
import { accountReferralFile } from '../../state/settings/referralFiles'
import type { ThunkAction } from '../../state/thunk'
import type { TweakSource } from '../../state/types/referral'

/** Changes the file as it is by now, since other devices change it too. Nobody waits for it. */
export const changeReferral =
  (action: Action): ThunkAction<void> =>
  (dispatch, getState) => {
    dispatch(action)
    const { account: state, core } = getState()
    accountReferralFile
      .change(core.account, (accountReferral) => account({ ...state, accountReferral }, action).accountReferral)
      .catch((error) => console.log('Failed to save the referral', String(error)))
  }

export const removePromotion = (installerId: string) => changeReferral({ type: 'PROMOTION_REMOVED', data: installerId })

/** The message stays closed on all devices. */
export const hideMessageTweak = (messageId: string, source: TweakSource) => changeReferral({ type: 'MESSAGE_TWEAK_HIDDEN', data: { messageId, source } })

/** The user's own choice of a swap provider counts from now on. */
export const ignoreAccountSwap = (ignore = true) => changeReferral({ type: 'ACCOUNT_SWAP_IGNORED', data: ignore })
