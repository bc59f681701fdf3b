import { getCurrencyIcon } from '../../helpers/getCurrencyIcon'
import { getPluginId } from '../../helpers/specialCurrencyInfo'
import type { GuiWallet } from '../../state/types/wallets'

/** The picture of a wallet's currency or token. Tokens that the user added have none. */
export function getWalletIcon(wallet: Pick<GuiWallet, 'currencyCode' | 'metaTokens' | 'type'>, currencyCode: string): string | undefined {
  const pluginId = getPluginId(wallet.type)
  if (currencyCode === wallet.currencyCode) return getCurrencyIcon(pluginId).symbolImage
  const token = wallet.metaTokens.find((metaToken) => metaToken.currencyCode === currencyCode)
  return token == null ? undefined : getCurrencyIcon(pluginId, token.contractAddress).symbolImage
}
