/*
 * Turns the store's wallets into the flat list of rows shown on screen. Active wallets are
 * expanded into their own row and one per enabled token, filtered, then sorted by the user's
 * choice. Offers to create wallets come after them, and a picker that isn't searching may get a
 * section of recent wallets on top. Rows are reused between calls through a cache that relies on
 * token lists not being changed in place.
 */
import { getCreateItems } from './getCreateItems'
import { sortWalletList } from './sortWalletList'
import type { CurrencyItem, LoadingItem, WalletListItem } from './WalletListItem'
import { FIO_WALLET_TYPE } from '../../helpers/constants'
import { checkFilterWallet } from '../../helpers/filters'
import type { WalletFilter } from '../../helpers/filters'
import { strings } from '../../locales/strings'
import type { RootState } from '../../state/rootReducer'
import type { GuiWallet } from '../../state/types/wallets'

export interface WalletListOptions extends WalletFilter {
  excludeWalletIds?: string[]
  /** Leaves out what needs a paid activation from the offered wallets. */
  filterActivation?: boolean
  isModal?: boolean
  /**
   * Separate from searchText: it is set while the search is open, even before anything is typed.
   */
  searching?: boolean
  /** Ends the list with the wallets and tokens that the account lacks. */
  showCreateWallet?: boolean
}

/** The rows in the order they are shown. */
export function getWalletList(state: RootState, options: WalletListOptions): WalletListItem[] {
  const wallets = sortWalletList(listWallets(state, options), state)
  // Offers are added after sorting, so they stay at the end whatever the order, and are checked
  // against the rows that survived the filter.
  const items = options.showCreateWallet ? [...wallets, ...getCreateItems(state.core.account, wallets, options)] : wallets
  if (!options.isModal || options.searching || options.searchText) return items

  const recent = getMostRecentlyUsedWallets(state, wallets)
  if (recent == null) return items
  return [
    { type: 'header', key: 'recent', title: strings.wallet_list_modal_header_mru },
    ...recent,
    { type: 'header', key: 'all', title: strings.wallet_list_modal_header_all },
    ...items,
  ]
}

function listWallets({ ui }: RootState, { excludeWalletIds, searching, ...filter }: WalletListOptions): Array<CurrencyItem | LoadingItem> {
  const { activeWalletIds, byId } = ui.wallets
  // Keyed by currency code; if two custom tokens share one, the later entry counts.
  const customTokens = new Map(ui.settings.customTokens.map((token) => [token.currencyCode, token]))
  const isShown = checkFilterWallet(filter)
  const items: Array<CurrencyItem | LoadingItem> = []

  for (const id of activeWalletIds) {
    if (excludeWalletIds?.includes(id)) continue
    const wallet = byId[id]
    // There is no name or currency to match yet, so the row skips the filter and is left out while
    // searching. Excluded ids are dropped before this point, loading or not.
    if (wallet == null) {
      if (!searching) items.push({ type: 'loading', key: id, id })
      continue
    }
    if (globalThis.isFioDisabled && wallet.type === FIO_WALLET_TYPE) continue
    for (const item of getWalletItems(wallet)) {
      const { currencyCode, fullCurrencyCode } = item
      // The wallet's own name for a code wins. Custom tokens are consulted when it has none, so
      // deleting one can't hide a token the chain knows itself.
      const builtInName = wallet.currencyNames[currencyCode] as string | undefined
      const token = builtInName == null ? customTokens.get(currencyCode) : undefined
      if (token?.isVisible === false) continue
      if (isShown(wallet.name, fullCurrencyCode, builtInName ?? token?.currencyName ?? '')) items.push(item)
    }
  }
  return items
}

// A record keeps its list of tokens while that says the same: thousands of rows aren't made anew with every balance.
const itemsByTokens = new WeakMap<string[], CurrencyItem[]>()

/** The wallet itself, then its tokens. */
function getWalletItems({ currencyCode, enabledTokens, id }: GuiWallet): CurrencyItem[] {
  const known = itemsByTokens.get(enabledTokens)
  // Two wallets may share one array, so the id is compared too. The first row exists even without
  // tokens, since it is the wallet's own.
  if (known != null && known[0].id === id) return known
  // For ETH with DAI enabled this gives the full codes "ETH" and "ETH-DAI"; the short code of the
  // second is found one place back in enabledTokens.
  const items = [currencyCode, ...enabledTokens.map((code) => `${currencyCode}-${code}`)].map((fullCurrencyCode, i): CurrencyItem => {
    const code = i === 0 ? currencyCode : enabledTokens[i - 1]
    return { type: 'currency', key: `${id}-${fullCurrencyCode}`, id, currencyCode: code, fullCurrencyCode }
  })
  itemsByTokens.set(enabledTokens, items)
  return items
}

/** None when the list is short enough to find everything at once. */
function getMostRecentlyUsedWallets({ ui }: RootState, items: Array<CurrencyItem | LoadingItem>): WalletListItem[] | undefined {
  const { mostRecentWallets } = ui.settings
  // Needs at least two recent entries and five rows. Five to ten rows show up to two recent ones,
  // eleven or more up to three.
  if (mostRecentWallets.length < 2 || items.length < 5) return
  return mostRecentWallets.slice(0, items.length > 10 ? 3 : 2).flatMap((recent) => {
    const item = items.find((each) => each.type === 'currency' && each.id === recent.id && each.currencyCode === recent.currencyCode)
    // A copy with its own key, because the same row appears again below and list keys must differ.
    // Entries without a row are skipped and not replaced by older ones.
    return item == null ? [] : { ...item, key: `recent-${item.key}` }
  })
}
