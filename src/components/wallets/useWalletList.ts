import { getWalletList } from './getWalletList'
import type { WalletListOptions } from './getWalletList'
import type { WalletListItem } from './WalletListItem'
import { useSelector } from '../../state/hooks'
import { remember } from '../../state/selectors/remember'

/** The rows of the wallet list: the same list while balances, rates and blocks change none of them. */
export function useWalletList(options: WalletListOptions): WalletListItem[] {
  // one by one: a caller's record is a new one each time, and with it the selector would forget its list
  const { allowedCurrencyCodes, excludeCurrencyCodes, excludeWalletIds, filterActivation, isModal, searching, searchText, showCreateWallet } = options
  const select = makeSelector({
    allowedCurrencyCodes,
    excludeCurrencyCodes,
    excludeWalletIds,
    filterActivation,
    isModal,
    searching,
    searchText,
    showCreateWallet,
  })
  return useSelector(select)
}

const makeSelector = (options: WalletListOptions) =>
  remember(
    ({ core, exchangeRates, ui }) => {
      const { customTokens, defaultIsoFiat, mostRecentWallets, walletsSort } = ui.settings
      const rates = walletsSort === 'highest' || walletsSort === 'lowest' ? exchangeRates : undefined
      return [core.account, ui.wallets.activeWalletIds, ui.wallets.byId, customTokens, defaultIsoFiat, mostRecentWallets, rates, walletsSort]
    },
    (state) => getWalletList(state, options),
  )
