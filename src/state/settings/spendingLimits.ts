/*
 * Holds the payment limit in the state: a finished login fills it from the account's stored
 * limits, a later change replaces it, and other actions hand back the same object.
 */
import type { Action } from '../Action'
import type { SpendingLimits } from '../types/settings'
import { update } from '../update'

export const noSpendingLimits: SpendingLimits = { transaction: { isEnabled: false, amount: 0, isoFiatCurrencyCode: 'iso:USD' } }

export function spendingLimits(state = noSpendingLimits, action: Action): SpendingLimits {
  switch (action.type) {
    case 'ACCOUNT_INIT_COMPLETE': {
      // A stored limit may lack its currency: with 'iso:EUR' as the account's default, an amount
      // of 50 then counts as 50 in 'iso:EUR'.
      const { isEnabled, amount, isoFiatCurrencyCode = action.data.defaultIsoFiat } = action.data.spendingLimits.transaction
      return update(state, { transaction: update(state.transaction, { isEnabled, amount, isoFiatCurrencyCode }) })
    }
    case 'SPENDING_LIMITS/NEW_SPENDING_LIMITS': {
      const { isEnabled, amount, isoFiatCurrencyCode } = action.data.spendingLimits.transaction
      return update(state, { transaction: update(state.transaction, { isEnabled, amount, isoFiatCurrencyCode }) })
    }
    default:
      return state
  }
}
