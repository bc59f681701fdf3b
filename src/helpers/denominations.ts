import type { ZelkCurrencyInfo, ZelkDenomination } from '../../core-shim/types/currencyInfo'

/** Where no unit fits, amounts stay native. */
export const emptyZelkDenomination: ZelkDenomination = { name: '', multiplier: '1', symbol: '' }

type Units = Map<string, ZelkDenomination>
const unitsOf = new WeakMap<ZelkCurrencyInfo, Units>()

/** The unit named like the code, of the currency itself or of its first token with that code. */
export function getDenominationFromCurrencyInfo(currencyInfo: ZelkCurrencyInfo, currencyCode: string): ZelkDenomination {
  let units = unitsOf.get(currencyInfo)
  if (units == null) unitsOf.set(currencyInfo, (units = listUnits(currencyInfo)))
  return units.get(currencyCode) ?? emptyZelkDenomination
}

// Thousands of rows ask, and a chain may have hundreds of tokens.
function listUnits({ denominations, metaTokens }: ZelkCurrencyInfo): Units {
  const units: Units = new Map()
  const add = (code: string, unit = emptyZelkDenomination) => units.has(code) || units.set(code, unit)
  for (const unit of denominations) add(unit.name, unit)
  for (const token of metaTokens) {
    add(
      token.currencyCode,
      token.denominations.find(({ name }) => name === token.currencyCode),
    )
  }
  return units
}
