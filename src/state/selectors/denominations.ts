import type { ZelkDenomination } from '../../../core-shim/types/currencyInfo'
import { emptyZelkDenomination, getDenominationFromCurrencyInfo } from '../../helpers/denominations'
import type { RootState } from '../rootReducer'
import type { ThunkAction } from '../thunk'

/** The unit that rates are quoted in. */
export function getExchangeDenomination(state: RootState, pluginId: string, currencyCode: string): ZelkDenomination {
  const { customTokens } = state.ui.settings
  const currencyInfo = state.core.account.currencyConfig[pluginId]?.currencyInfo
  // a custom token may carry a real coin's code, but must not rescale the coin
  if (currencyInfo?.currencyCode !== currencyCode) {
    const token = customTokens.find((customToken) => customToken.currencyCode === currencyCode && customToken.isVisible !== false)
    if (token != null) return token.denominations[0]
  }
  const unit = currencyInfo == null ? emptyZelkDenomination : getDenominationFromCurrencyInfo(currencyInfo, currencyCode)
  if (unit !== emptyZelkDenomination) return unit
  // a wallet may still hold what was deleted from the list
  return customTokens.find((customToken) => customToken.currencyCode === currencyCode)?.denominations[0] ?? unit
}

/** The unit that the user chose to see. */
export const getDisplayDenomination = (state: RootState, pluginId: string, currencyCode: string): ZelkDenomination =>
  state.ui.settings.denominationSettings[pluginId]?.[currencyCode] ?? getExchangeDenomination(state, pluginId, currencyCode)

export const getDisplayDenominationFromState =
  (pluginId: string, currencyCode: string): ThunkAction<ZelkDenomination> =>
  (dispatch, getState) =>
    getDisplayDenomination(getState(), pluginId, currencyCode)

export const getExchangeDenominationFromState =
  (pluginId: string, currencyCode: string): ThunkAction<ZelkDenomination> =>
  (dispatch, getState) =>
    getExchangeDenomination(getState(), pluginId, currencyCode)
