import { truncateDecimals } from '../../helpers/amounts'
import { div, mul } from '../../helpers/arithmetic'
import type { RootState } from '../../state/rootReducer'
import { getExchangeDenomination } from '../../state/selectors/denominations'
import { getGuiMakeSpendInfo } from '../../state/selectors/sendConfirmation'
import type { GuiMakeSpendInfo } from '../../state/types/GuiMakeSpendInfo'

/** The payment in the store, for a wallet of another plug-in that holds the same currency, but may count it in other units. */
export function moveSpend(state: RootState, currencyCode: string, oldPluginId: string, newPluginId: string): GuiMakeSpendInfo {
  const { customNetworkFee, metadata, networkFeeOption, spendTargets = [], uniqueIdentifier } = getGuiMakeSpendInfo(state)
  const unitOf = (pluginId: string) => getExchangeDenomination(state, pluginId, currencyCode).multiplier
  const move = (amount = '') => amount && truncateDecimals(mul(div(amount, unitOf(oldPluginId), 18), unitOf(newPluginId)), 0)
  const moved = spendTargets.map((target) => ({ ...target, nativeAmount: move(target.nativeAmount) }))
  const spend = { nativeAmount: moved[0]?.nativeAmount, spendTargets: moved, uniqueIdentifier, metadata: { ...metadata, amountFiat: 0 } }
  return newPluginId === oldPluginId ? { ...spend, customNetworkFee, networkFeeOption } : spend
}
