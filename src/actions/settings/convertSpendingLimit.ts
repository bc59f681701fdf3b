import { roundFiat } from '../../helpers/fiat'
import { holdAccount } from '../../state/holdAccount'
import { changeSpendingLimits, getLocalSettings } from '../../state/settings/localSettings'
import type { ThunkAction } from '../../state/thunk'
import type { SpendingLimits, StoredSpendingLimits } from '../../state/types/settings'
import { lookUpRate } from '../rates/lookUpRate'

/**
 * Another device may have changed the account's fiat, while the limit stays on this one: keeps what it's worth.
 * Without a rate it stays as it is, and every spend asks for the PIN until a later login finds one.
 */
export const convertSpendingLimit = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { account, isHere } = holdAccount(getState)
  const { defaultIsoFiat, spendingLimits } = getState().ui.settings
  const { isoFiatCurrencyCode: knownCode } = spendingLimits.transaction
  if (knownCode === defaultIsoFiat) return

  // what counts is the file: another tab may have set a limit since this one read it
  const complete = ({ transaction }: StoredSpendingLimits): SpendingLimits => ({ transaction: { isoFiatCurrencyCode: knownCode, ...transaction } })
  const { isoFiatCurrencyCode } = complete((await getLocalSettings(account)).spendingLimits).transaction
  const rate = await lookUpRate(account, isoFiatCurrencyCode, defaultIsoFiat)
  if (!isHere() || getState().ui.settings.defaultIsoFiat !== defaultIsoFiat) return

  const changed = await changeSpendingLimits(account, (stored) => {
    const limits = complete(stored)
    const { amount, isEnabled } = limits.transaction
    if (limits.transaction.isoFiatCurrencyCode !== isoFiatCurrencyCode || (rate === 0 && amount !== 0)) return limits
    return { transaction: { isEnabled, amount: Number(roundFiat(amount * rate)), isoFiatCurrencyCode: defaultIsoFiat } }
  })
  if (isHere()) dispatch({ type: 'SPENDING_LIMITS/NEW_SPENDING_LIMITS', data: { spendingLimits: complete(changed) } })
}
