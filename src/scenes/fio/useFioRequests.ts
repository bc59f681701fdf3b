import { useEffect, useRef, useState } from 'react'

import { showError } from '../../components/themed/showError'
import { getFioMethods } from '../../helpers/fio/fioActions'
import { strings } from '../../locales/strings'
import { useStore } from '../../state/hooks'
import type { FioRequest } from '../../state/types/fio'

const pageSize = 50

/** The requests of one kind from all FIO wallets, as far as the user has scrolled. */
export function useFioRequests(kind: 'PENDING' | 'SENT') {
  const { getState } = useStore()
  const [requests, setRequests] = useState<FioRequest[]>([])
  const [loading, setLoading] = useState(true)
  const pages = useRef(0) // that are loaded
  const isComplete = useRef(false)
  const newest = useRef<object>(undefined)
  const closed = useRef(new Set<number>()) // which the network may still list
  useEffect(() => () => void (newest.current = undefined), [])

  async function fetchPage(page: number): Promise<FioRequest[]> {
    const { core, ui } = getState()
    const type = core.account.currencyConfig.fio?.currencyInfo.defaultSettings?.fioRequestsTypes?.[kind] ?? kind
    const found: FioRequest[] = []
    for (const wallet of ui.wallets.fioWallets) {
      const answer = await getFioMethods(wallet).getFioRequests(type, page, pageSize)
      found.push(...answer.map((request) => ({ ...request, fioWalletId: wallet.id })))
    }
    return found
  }

  async function load(loaded: FioRequest[], firstPage: number, lastPage: number) {
    const fetch = (newest.current = {})
    const isNewest = () => newest.current === fetch
    setLoading(true)
    // a name that was given away leaves its requests behind
    const names = new Set(getState().ui.scenes.fioAddress.fioAddresses.map(({ name }) => name))
    const byId = new Map(loaded.map((request) => [request.fio_request_id, request]))
    try {
      for (let page = firstPage; ; page++) {
        const found = await fetchPage(page)
        if (!isNewest()) return
        const kept = found.filter(({ payer_fio_address }) => kind === 'SENT' || names.has(payer_fio_address))
        for (const request of kept) byId.set(request.fio_request_id, request)
        pages.current = page
        isComplete.current = found.length === 0
        // the list asks for more only when it grows
        if (isComplete.current || (page >= lastPage && kept.length > 0)) break
      }
      setRequests([...byId.values()].filter(({ fio_request_id }) => !closed.current.has(fio_request_id)))
    } catch (error) {
      console.log(String(error))
      if (isNewest()) showError(strings.fio_get_requests_error)
    }
    if (isNewest()) setLoading(false)
  }

  return {
    requests,
    loading,
    /** Reads again what is loaded: requests come, and are paid or taken back. */
    refresh: () => load([], 1, pages.current),
    loadMore() {
      if (!loading && !isComplete.current) void load(requests, pages.current + 1, pages.current + 1)
    },
    /** Those that come after it move up by one, so the next page begins elsewhere. */
    remove(id: number) {
      closed.current.add(id)
      setRequests((known) => known.filter(({ fio_request_id }) => fio_request_id !== id))
      void load([], 1, pages.current)
    },
  }
}
