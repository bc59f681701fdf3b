import type { CurrencyItem, LoadingItem } from './WalletListItem'
import { alphabeticalSort } from '../../helpers/filters'
import { getPluginId } from '../../helpers/specialCurrencyInfo'
import type { RootState } from '../../state/rootReducer'
import { getExchangeDenomination } from '../../state/selectors/denominations'
import { getExchangeRate } from '../../state/selectors/rates'

type Item = CurrencyItem | LoadingItem

/** In the order that the user chose. Wallets that are still loading count as nameless and empty. */
export function sortWalletList(items: Item[], state: RootState): Item[] {
  const { byId } = state.ui.wallets
  switch (state.ui.settings.walletsSort) {
    case 'name':
      return sortBy(items, ({ id }) => byId[id]?.name ?? '')
    case 'currencyCode':
      return sortBy(items, (item) => (item.type === 'loading' ? '' : item.currencyCode))
    case 'currencyName':
      return sortBy(items, (item) => (item.type === 'loading' ? '' : (byId[item.id].currencyNames[item.currencyCode] ?? '')))
    case 'highest': {
      const getValue = makeGetValue(state)
      return sortBy(items, (item) => -getValue(item))
    }
    case 'lowest':
      return sortBy(items, makeGetValue(state))
    default:
      return items
  }
}

/** Each key is made once, not once per comparison. */
function sortBy<Key extends string | number>(items: Item[], getKey: (item: Item) => Key): Item[] {
  const keyed = items.map((item) => ({ item, key: getKey(item) }))
  return keyed.sort((a, b) => alphabeticalSort(a.key, b.key)).map(({ item }) => item)
}

/** Worth in the default fiat, so that wallets of different fiats compare. It only ranks: no amount is shown from it. */
function makeGetValue(state: RootState): (item: Item) => number {
  const { byId } = state.ui.wallets
  const prices = new Map<string, number>() // of one native unit
  const findPrice = (pluginId: string, code: string) =>
    Number(getExchangeRate(state, code, state.ui.settings.defaultIsoFiat)) / Number(getExchangeDenomination(state, pluginId, code).multiplier)

  return (item) => {
    if (item.type === 'loading') return 0
    const { nativeBalances, type } = byId[item.id]
    const balance = nativeBalances[item.currencyCode] ?? '0'
    if (balance === '0') return 0
    const key = type + item.currencyCode
    let price = prices.get(key)
    if (price == null) prices.set(key, (price = findPrice(getPluginId(type), item.currencyCode)))
    return Number(balance) * price
  }
}
