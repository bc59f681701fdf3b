import { accountReferralFile } from '../../state/settings/referralFiles'
import type { ThunkAction } from '../../state/thunk'

/** Writes what the state holds now. Nobody waits for it. */
export const saveAccountReferral = (): ThunkAction<void> => (dispatch, getState) => {
  const { account, core } = getState()
  accountReferralFile.set(core.account, account.accountReferral).catch((error) => console.log('Failed to save the referral', String(error)))
}
