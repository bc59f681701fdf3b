import type { CustomTokenInfo } from '../../../core-shim/types/wallet'
import { PREFERRED_TOKENS } from '../../helpers/constants'
import { alphabeticalSort } from '../../helpers/filters'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { mergeTokensRemoveInvisible } from '../../helpers/tokens'
import type { GuiWallet } from '../../state/types/wallets'

export type ChainTokens = Pick<GuiWallet, 'metaTokens' | 'type'>

/** The chain's tokens and the user's own ones, by their codes, with the preferred ones in front. */
export function listTokens({ metaTokens, type }: ChainTokens, customTokens: CustomTokenInfo[]) {
  const ownTokens = getSpecialCurrencyInfo(type).isCustomTokensSupported
    ? customTokens.filter(({ walletType }) => walletType == null || walletType === type)
    : []
  const rank = (code: string) => -PREFERRED_TOKENS.indexOf(code)
  return mergeTokensRemoveInvisible(metaTokens, ownTokens).sort(
    (a, b) => rank(a.currencyCode) - rank(b.currencyCode) || alphabeticalSort(a.currencyCode, b.currencyCode),
  )
}

/** Finds by a pattern, or by the text itself where it is none. */
export function matchTokens<Token extends { currencyCode: string; currencyName: string }>(tokens: Token[], searchText: string): Token[] {
  const isFound = makeTest(searchText)
  return tokens.filter(({ currencyCode, currencyName }) => isFound(currencyCode) || isFound(currencyName))
}

function makeTest(searchText: string): (text: string) => boolean {
  try {
    const pattern = new RegExp(searchText, 'i')
    return (text) => pattern.test(text)
  } catch {
    return (text) => text.toLowerCase().includes(searchText.toLowerCase())
  }
}
