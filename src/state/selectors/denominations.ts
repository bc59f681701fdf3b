import type { ZelkDenomination } from '../../../core-shim/types/currencyInfo'
import type { CustomTokenInfo } from '../../../core-shim/types/wallet'
import { emptyZelkDenomination, getDenominationFromCurrencyInfo } from '../../helpers/denominations'
import { getPluginId } from '../../helpers/specialCurrencyInfo'
import type { RootState } from '../rootReducer'
import type { ThunkAction } from '../thunk'

/** The unit of the token that the user described for this chain. The chain's own currency is never one. */
function findCustomUnit({ core, ui }: RootState, pluginId: string, currencyCode: string): ZelkDenomination | undefined {
  if (core.account.currencyConfig[pluginId]?.currencyInfo.currencyCode === currencyCode) return
  const isMeant = ({ currencyCode: code, isVisible, walletType }: CustomTokenInfo) =>
    code === currencyCode && isVisible !== false && (walletType == null || getPluginId(walletType) === pluginId)
  return ui.settings.customTokens.find(isMeant)?.denominations[0]
}

/** The unit that rates are quoted in. */
export function getExchangeDenomination(state: RootState, pluginId: string, currencyCode: string): ZelkDenomination {
  const customUnit = findCustomUnit(state, pluginId, currencyCode)
  if (customUnit != null) return customUnit
  const currencyInfo = state.core.account.currencyConfig[pluginId]?.currencyInfo
  const unit = currencyInfo == null ? emptyZelkDenomination : getDenominationFromCurrencyInfo(currencyInfo, currencyCode)
  if (unit !== emptyZelkDenomination) return unit
  // a wallet may still hold what was deleted from the list
  return state.ui.settings.customTokens.find((token) => token.currencyCode === currencyCode)?.denominations[0] ?? unit
}

/** The unit that the user chose to see. Their own tokens have but one. */
export const getDisplayDenomination = (state: RootState, pluginId: string, currencyCode: string): ZelkDenomination =>
  findCustomUnit(state, pluginId, currencyCode) ??
  state.ui.settings.denominationSettings[pluginId]?.[currencyCode] ??
  getExchangeDenomination(state, pluginId, currencyCode)

export const getDisplayDenominationFromState =
  (pluginId: string, currencyCode: string): ThunkAction<ZelkDenomination> =>
  (dispatch, getState) =>
    getDisplayDenomination(getState(), pluginId, currencyCode)

export const getExchangeDenominationFromState =
  (pluginId: string, currencyCode: string): ThunkAction<ZelkDenomination> =>
  (dispatch, getState) =>
    getExchangeDenomination(getState(), pluginId, currencyCode)
