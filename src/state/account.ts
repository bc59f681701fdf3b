import type { Action } from './Action'
import type { AccountReferral, Promotion, ReferralCache } from './types/referral'
import { update } from './update'

export interface AccountReferralState {
  accountReferral: AccountReferral
  referralCache: ReferralCache
  accountReferralLoaded: boolean
}

const initialState: AccountReferralState = {
  accountReferral: { promotions: [], ignoreAccountSwap: false, hiddenAccountMessages: {} },
  referralCache: { accountMessages: [], accountPlugins: [] },
  accountReferralLoaded: false,
}

/** Who brought the account here, and the promotions that it joined. */
export function account(state = initialState, action: Action): AccountReferralState {
  const change = (changes: Partial<AccountReferral>) => update(state, { accountReferral: update(state.accountReferral, changes) })
  const { promotions, hiddenAccountMessages } = state.accountReferral

  switch (action.type) {
    case 'ACCOUNT_REFERRAL_LOADED':
      return { referralCache: action.data.cache, accountReferral: action.data.referral, accountReferralLoaded: true }
    case 'ACCOUNT_TWEAKS_REFRESHED':
      return update(state, { referralCache: action.data })
    case 'PROMOTION_ADDED':
      return change({ promotions: [...promotions.filter(isNot(action.data.installerId)), action.data] })
    case 'PROMOTION_REMOVED':
      return change({ promotions: promotions.filter(isNot(action.data)) })
    case 'MESSAGE_TWEAK_HIDDEN': {
      const { messageId, source } = action.data
      if (source.type === 'account') return change({ hiddenAccountMessages: { ...hiddenAccountMessages, [messageId]: true } })
      if (source.type !== 'promotion') return state
      return change({
        promotions: promotions.map((promotion) =>
          promotion.installerId === source.installerId ? { ...promotion, hiddenMessages: { ...promotion.hiddenMessages, [messageId]: true } } : promotion,
        ),
      })
    }
    case 'ACCOUNT_SWAP_IGNORED':
      return change({ ignoreAccountSwap: action.data })
    case 'LOGOUT': // or the next account's file would take over this one's promotions
      return initialState
    default:
      return state
  }
}

const isNot = (installerId: string) => (promotion: Promotion) => promotion.installerId !== installerId
