import { useState } from 'react'

import { makeTurns } from '../../helpers/async'
import { useStore } from '../../state/hooks'
import { getSelectedCurrencyWallet } from '../../state/selectors/wallets'

interface Search {
  /** Of one wallet and currency: elsewhere it is over. */
  place: string
  found: Set<string>
  loading: boolean
}

/** Finds payments among those that were loaded when the search began. `found` is undefined outside search mode. */
export function useTransactionSearch(place: string) {
  const { getState } = useStore()
  const [search, setSearch] = useState<Search>()
  const [takeTurn] = useState(makeTurns)
  if (search != null && search.place !== place) setSearch(undefined)

  const getLoadedIds = () => new Set(Object.keys(getState().ui.scenes.transactionList.transactionIdMap))

  function begin() {
    if (search == null) setSearch({ place, found: getLoadedIds(), loading: false })
  }
  function end() {
    takeTurn()
    setSearch(undefined)
  }
  async function find(searchString: string) {
    const isNewest = takeTurn()
    const loadedIds = getLoadedIds()
    const change = (changes: Partial<Search>) => {
      if (isNewest()) setSearch((current) => current && { ...current, ...changes })
    }
    if (searchString.trim() === '') {
      change({ found: loadedIds, loading: false })
      return
    }
    change({ loading: true })
    try {
      const { selectedCurrencyCode: currencyCode } = getState().ui.wallets
      const results = (await getSelectedCurrencyWallet(getState())?.getTransactions({ currencyCode, searchString })) ?? []
      change({ found: new Set(results.map(({ txid }) => txid).filter((txid) => loadedIds.has(txid))), loading: false })
    } catch (error) {
      console.log(String(error))
      change({ loading: false })
    }
  }
  const { found, loading = false } = search?.place === place ? search : {}
  return { begin, end, find, found, loading }
}
