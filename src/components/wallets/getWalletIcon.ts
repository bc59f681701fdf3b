import { getCurrencyIcon } from '../../helpers/getCurrencyIcon'
import { getPluginId } from '../../helpers/specialCurrencyInfo'
import type { GuiWallet } from '../../state/types/wallets'

type WalletOfIcon = Pick<GuiWallet, 'currencyCode' | 'metaTokens' | 'type'>

/** The pictures of a wallet's currency or token. Tokens that the user added have none. */
export function getWalletIcons(wallet: WalletOfIcon, currencyCode: string): ReturnType<typeof getCurrencyIcon> | undefined {
  const pluginId = getPluginId(wallet.type)
  if (currencyCode === wallet.currencyCode) return getCurrencyIcon(pluginId)
  const token = wallet.metaTokens.find((metaToken) => metaToken.currencyCode === currencyCode)
  return token == null ? undefined : getCurrencyIcon(pluginId, token.contractAddress)
}

/** The one in colour. */
export const getWalletIcon = (wallet: WalletOfIcon, currencyCode: string): string | undefined => getWalletIcons(wallet, currencyCode)?.symbolImage
