import { holdAccount } from '../../state/holdAccount'
import { setSpendingLimits } from '../../state/settings/localSettings'
import type { ThunkAction } from '../../state/thunk'
import { lookUpRate } from '../rates/lookUpRate'

/**
 * Another device may have changed the account's fiat, while the limit stays on this one: keeps what it's worth.
 * Without a rate it stays as it is, and every spend asks for the PIN until a later login finds one.
 */
export const convertSpendingLimit = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { account, isHere } = holdAccount(getState)
  const { defaultIsoFiat, spendingLimits } = getState().ui.settings
  const { amount, isEnabled, isoFiatCurrencyCode } = spendingLimits.transaction
  if (isoFiatCurrencyCode === defaultIsoFiat) return

  const rate = await lookUpRate(account, isoFiatCurrencyCode, defaultIsoFiat)
  const { settings } = getState().ui
  const isStale = !isHere() || settings.spendingLimits !== spendingLimits || settings.defaultIsoFiat !== defaultIsoFiat
  if (isStale || (rate === 0 && amount !== 0)) return

  const converted = { transaction: { isEnabled, amount: Number((amount * rate).toFixed(2)), isoFiatCurrencyCode: defaultIsoFiat } }
  await setSpendingLimits(account, converted)
  if (isHere()) dispatch({ type: 'SPENDING_LIMITS/NEW_SPENDING_LIMITS', data: { spendingLimits: converted } })
}
