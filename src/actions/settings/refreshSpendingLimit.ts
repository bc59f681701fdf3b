import { roundFiat } from '../../helpers/fiat'
import { holdAccount } from '../../state/holdAccount'
import { changeSpendingLimits, findSpendingLimits } from '../../state/settings/localSettings'
import type { ThunkAction } from '../../state/thunk'
import type { SpendingLimits, StoredSpendingLimits } from '../../state/types/settings'
import { lookUpRate } from '../rates/lookUpRate'

/**
 * Takes over the limit that this device keeps: another tab may have set it. Once another device has changed the account's fiat, it keeps what it's worth.
 * Without a rate it stays as it is, and every spend asks for the PIN until there is one.
 */
export const refreshSpendingLimit = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { account, isHere } = holdAccount(getState)
  const { defaultIsoFiat, spendingLimits: known } = getState().ui.settings
  /** A stored limit without a currency hasn't been set since the login, so the known one stands. A new file begins so, too: another tab may have deleted this user. */
  function complete({ transaction }: StoredSpendingLimits = known): SpendingLimits {
    const { isoFiatCurrencyCode, ...limit } = transaction
    return isoFiatCurrencyCode == null ? known : { transaction: { ...limit, isoFiatCurrencyCode } }
  }

  let spendingLimits = complete(await findSpendingLimits(account))
  const { isoFiatCurrencyCode } = spendingLimits.transaction
  if (isoFiatCurrencyCode !== defaultIsoFiat) {
    const rate = await lookUpRate(account, isoFiatCurrencyCode, defaultIsoFiat)
    if (!isHere() || getState().ui.settings.defaultIsoFiat !== defaultIsoFiat) return
    const changed = await changeSpendingLimits(account, (stored) => {
      const limits = complete(stored)
      const { amount, isEnabled } = limits.transaction
      if (limits.transaction.isoFiatCurrencyCode !== isoFiatCurrencyCode || (rate === 0 && amount !== 0)) return limits
      return { transaction: { isEnabled, amount: Number(roundFiat(amount * rate)), isoFiatCurrencyCode: defaultIsoFiat } }
    })
    spendingLimits = complete(changed)
  }
  if (isHere()) dispatch({ type: 'SPENDING_LIMITS/NEW_SPENDING_LIMITS', data: { spendingLimits } })
}
