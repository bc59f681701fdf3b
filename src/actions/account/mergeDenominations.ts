import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkDenomination } from '../../../core-shim/types/currencyInfo'
import { getPluginId } from '../../helpers/specialCurrencyInfo'
import type { DenominationSettings, SyncedAccountSettings } from '../../state/types/settings'

/** The unit of every currency and token: the user's choice where the currency still exists, and the units of the user's own tokens. */
export function mergeDenominations(
  { currencyConfig }: ZelkAccount,
  defaults: DenominationSettings,
  { customTokens, denominationSettings }: SyncedAccountSettings,
): DenominationSettings {
  const merged: DenominationSettings = {}
  for (const [pluginId, units] of Object.entries(defaults)) {
    const choices = denominationSettings[pluginId] ?? {}
    merged[pluginId] = Object.fromEntries(Object.entries(units).map(([code, unit]) => [code, choose(unit, choices[code])]))
  }
  for (const { currencyCode, denominations, walletType } of customTokens) {
    const unit = denominations.find(({ name }) => name === currencyCode)
    if (walletType == null || unit == null) continue
    const pluginId = getPluginId(walletType)
    if (currencyConfig[pluginId]?.currencyInfo.currencyCode === currencyCode) continue // no token rescales a real coin
    merged[pluginId] = { ...merged[pluginId], [currencyCode]: unit }
  }
  return merged
}

/** No choice takes the symbol of another unit: 1000 mBTC would read "₿ 1000". */
const choose = (unit: ZelkDenomination, choice?: ZelkDenomination): ZelkDenomination => (choice?.name === unit.name ? { ...unit, ...choice } : (choice ?? unit))
