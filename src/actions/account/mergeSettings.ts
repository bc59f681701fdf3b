import type { ZelkAccount } from '../../../core-shim/types/account'
import type { CustomTokenInfo } from '../../../core-shim/types/wallet'
import { getCurrencyInfos } from '../../helpers/createWalletTypes'

/** Like a JSON value's type: null and what's missing have none. */
const typeOf = (value: unknown) => (value === null ? 'undefined' : typeof value)

/** What was loaded, repaired: whatever has the wrong type takes its default, and unknown keys go. */
export function mergeSettings<Settings extends object>(
  loaded: Partial<Settings>,
  defaults: Settings,
  types: { [key in keyof Settings]: string },
  account?: ZelkAccount,
): { finalSettings: Settings; isOverwriteNeeded: boolean; isDefaultTypeIncorrect: boolean } {
  const finalSettings = { ...defaults }
  let isOverwriteNeeded = false
  let isDefaultTypeIncorrect = false

  for (const key of Object.keys(defaults) as Array<keyof Settings & string>) {
    const type = types[key]
    const fallback = defaults[key]
    const value = loaded[key]
    if (typeOf(fallback) !== type) {
      console.error(`MismatchedDefaultSettingType key: ${key} with defaultSettingType: ${typeOf(fallback)} and necessary type: ${type}`)
      isDefaultTypeIncorrect = true
    }
    if (typeOf(value) === type) {
      finalSettings[key] = value as Settings[typeof key]
    } else {
      console.warn(`Settings overwrite was needed for: ${key} with loaded value: ${value}, but needed type: ${type} so replace with: ${fallback}`)
      isOverwriteNeeded = true
    }
  }

  if (account != null && 'customTokens' in finalSettings) {
    const coins = new Set(getCurrencyInfos(account).map((info) => info.currencyCode))
    const customTokens = (finalSettings.customTokens as CustomTokenInfo[]).filter((token) => !coins.has(token.currencyCode))
    Object.assign(finalSettings, { customTokens })
  }
  return { finalSettings, isOverwriteNeeded, isDefaultTypeIncorrect }
}
