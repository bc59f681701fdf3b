import { asAccountReferral, asReferralCache } from './asReferral'
import { makeSettingsFile } from './makeSettingsFile'
import type { AccountReferral, ReferralCache } from '../types/referral'

/** Who brought the account here, on all its devices. */
export const accountReferralFile = makeSettingsFile<AccountReferral>({
  fileName: 'CreationReason.json',
  getStore: (account) => account.fileStore,
  parse: (json) => asAccountReferral.parse(json),
})

/** What the server last had for the account, on this device alone. */
export const referralCacheFile = makeSettingsFile<ReferralCache>({
  fileName: 'ReferralCache.json',
  getStore: (account) => account.localFileStore,
  parse: (json) => asReferralCache.parse(json),
})
