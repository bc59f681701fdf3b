import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { showError } from '../../components/themed/showError'
import { makeTurns } from '../../helpers/async'
import { fetchFioRequests } from '../../helpers/fio/fioRequests'
import { strings } from '../../locales/strings'
import { useSelector, useStore } from '../../state/hooks'
import type { FioRequest } from '../../state/types/fio'

/** The requests of one kind from all FIO wallets, as far as the user has scrolled. */
export function useFioRequests(kind: 'PENDING' | 'SENT') {
  const { getState } = useStore()
  const [requests, setRequests] = useState<FioRequest[]>([])
  const [loading, setLoading] = useState(true)
  const pages = useRef(0) // that are loaded
  const isComplete = useRef(false)
  const [takeTurn] = useState(makeTurns)
  useEffect(() => () => void takeTurn(), [takeTurn]) // no answer counts any more

  async function fetchPage(page: number): Promise<FioRequest[]> {
    const found: FioRequest[] = []
    const { core, ui } = getState()
    for (const wallet of ui.wallets.fioWallets) found.push(...(await fetchFioRequests(core.account, wallet, kind, page)))
    return found
  }

  async function load(loaded: FioRequest[], firstPage: number, lastPage: number) {
    const isNewest = takeTurn()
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
      setRequests([...byId.values()])
    } catch (error) {
      console.log(String(error))
      if (isNewest()) showError(strings.fio_get_requests_error)
    }
    if (isNewest()) setLoading(false)
  }

  /** Requests come, and are paid or taken back. */
  const refresh = () => load([], 1, pages.current)

  const closed = useSelector(({ ui }) => ui.fio.closedRequests[kind])
  const loadAgain = useEffectEvent(refresh)
  const lastClosed = useRef(closed)
  useEffect(() => {
    if (lastClosed.current === closed) return
    lastClosed.current = closed
    void loadAgain() // those that come after it have moved up by one, so the next page begins elsewhere
  }, [closed])

  return {
    requests: requests.filter(({ fio_request_id }) => !closed.includes(fio_request_id)),
    loading,
    refresh,
    loadMore() {
      if (!loading && !isComplete.current) void load(requests, pages.current + 1, pages.current + 1)
    },
  }
}
