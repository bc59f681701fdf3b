/*
 * Builds the rows that offer to create a wallet or add a token. Candidates come from the account's
 * currency infos, wallets before tokens, and pass through one filter that drops codes already
 * listed and codes offered earlier. Codes are compared in lower case.
 */
import type { WalletListOptions } from './getWalletList'
import type { CreateItem, CurrencyItem, LoadingItem } from './WalletListItem'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { getCreateWalletTypes, getCurrencyInfos } from '../../helpers/createWalletTypes'
import { checkFilterWallet } from '../../helpers/filters'
import { getCurrencyIcon } from '../../helpers/getCurrencyIcon'

/** Offers each currency that the list lacks, once: first the wallets, then the tokens. */
export function getCreateItems(account: ZelkAccount, listed: Array<CurrencyItem | LoadingItem>, options: WalletListOptions): CreateItem[] {
  const isShown = checkFilterWallet(options)
  // Loading rows have no currency code yet and add an empty string instead.
  const codes = new Set(listed.map((item) => (item.type === 'currency' ? item.currencyCode.toLowerCase() : '')))

  // Changes codes as it runs, so the order of candidates decides which one wins. If USDC exists on
  // Ethereum and Polygon, the first is kept and the second dropped. A candidate hidden by the
  // filter isn't recorded, so it doesn't block a later one with the same code.
  function isOffered({ currencyCode, currencyName, key }: CreateItem): boolean {
    const code = currencyCode.toLowerCase()
    if (codes.has(code) || !isShown('', key, currencyName)) return false
    codes.add(code)
    return true
  }
  const wallets = getCreateWalletTypes(account, options.filterActivation).map(({ currencyCode, currencyName, symbolImage, walletType }): CreateItem => ({
    type: 'create',
    key: currencyCode,
    currencyCode,
    currencyName,
    symbolImage,
    walletType,
  }))
  // The key joins chain and token, as in "ETH-USDC", which lets the filter tell one chain's token
  // from another's.
  const tokens = getCurrencyInfos(account).flatMap(({ currencyCode: parentCurrencyCode, metaTokens, pluginId, walletType }) =>
    metaTokens.map(({ contractAddress, currencyCode, currencyName }): CreateItem => {
      const { symbolImage } = getCurrencyIcon(pluginId, contractAddress)
      return { type: 'create', key: `${parentCurrencyCode}-${currencyCode}`, currencyCode, currencyName, symbolImage, walletType, parentCurrencyCode }
    }),
  )
  return [...wallets, ...tokens].filter(isOffered)
}
