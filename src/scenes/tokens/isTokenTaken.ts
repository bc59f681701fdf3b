import type { ChainTokens } from './listTokens'
import { listTokens } from './listTokens'
import type { TokenForm } from './TokenFields'
import type { CustomTokenInfo } from '../../../core-shim/types/wallet'
import { mergeTokensRemoveInvisible } from '../../helpers/tokens'

/** Whether another token has the code, or another one of the chain the contract: the same money would count twice. */
export function isTokenTaken(chain: ChainTokens, customTokens: CustomTokenInfo[], form: TokenForm, oldCode?: string): boolean {
  const isOther = ({ currencyCode }: { currencyCode: string }) => currencyCode !== oldCode
  const contract = form.contractAddress.toLowerCase()
  return (
    mergeTokensRemoveInvisible(chain.metaTokens, customTokens).some((token) => isOther(token) && token.currencyCode === form.currencyCode) ||
    listTokens(chain, customTokens).some((token) => isOther(token) && token.contractAddress.toLowerCase() === contract)
  )
}
