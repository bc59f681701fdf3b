import type { ZelkCurrencyInfo } from '../../core-shim/types/currencyInfo'
import type { GuiWallet } from '../state/types/wallets'

interface Token {
  currencyCode: string
  isVisible?: boolean
}

/** Both lists, each code of the second only when it is new. */
export function mergeTokens<First extends Token, Second extends Token>(first: First[], second: Second[]): Array<First | Second> {
  const codes = new Set(first.map((token) => token.currencyCode))
  const isNew = ({ currencyCode }: Second) => !codes.has(currencyCode) && codes.add(currencyCode)
  return [...first, ...second.filter(isNew)]
}

/** Both lists, without what was hidden in the second or stands in the first. */
export function mergeTokensRemoveInvisible<First extends Token, Second extends Token>(first: First[], second: Second[]): Array<First | Second> {
  const codes = new Set(first.map((token) => token.currencyCode))
  return [...first, ...second.filter((token) => token.isVisible !== false && !codes.has(token.currencyCode))]
}

/** The currency with a unit of this name; failing that, the one with such a token. */
export function getCurrencyInfo(currencyInfos: ZelkCurrencyInfo[], name: string): ZelkCurrencyInfo | undefined {
  const hasUnit = ({ denominations }: Pick<ZelkCurrencyInfo, 'denominations'>) => denominations.some((denomination) => denomination.name === name)
  return currencyInfos.find(hasUnit) ?? currencyInfos.find((info) => info.metaTokens.some(hasUnit))
}

export const isCryptoParentCurrency = (wallet: GuiWallet, currencyCode: string): boolean => currencyCode === wallet.currencyCode
