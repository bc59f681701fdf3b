import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import type { Dispatch, GetState, ThunkAction } from '../../state/thunk'
import { updateExchangeRates } from '../rates/updateExchangeRates'

const pause = 3000

// All wallets share one throttle: each upsert rebuilds the rates as well.
const waiting = new Set<string>()
let lastUpsert = 0
let store: { dispatch: Dispatch; getState: GetState } | undefined // of the batch that waits

/** Takes over what the core says of these wallets: at once, or with the next batch after a recent refresh. */
export const refreshWallets =
  (walletIds: string[]): ThunkAction<void> =>
  (dispatch, getState) => {
    const { currencyWallets } = getState().core.account
    const ids = walletIds.filter((id) => currencyWallets[id] != null)
    if (ids.length < walletIds.length) console.log('refreshWallets no wallet. id:', ...walletIds.filter((id) => !ids.includes(id)))
    if (ids.length === 0) return
    if (store == null && Date.now() - lastUpsert > pause) return upsert(ids, dispatch, getState)

    const added = ids.filter((id) => !waiting.has(id))
    if (added.length > 0) console.log(`refreshWallets ${store == null ? 'setTimeout delay upsert' : 'delayUpsert'} id:`, ...added)
    for (const id of added) waiting.add(id)
    if (store == null) setTimeout(endPause, pause)
    store = { dispatch, getState } // a new core context brings a new one
  }

export const refreshWallet = (walletId: string): ThunkAction<void> => refreshWallets([walletId])

function endPause() {
  const ids = [...waiting]
  const { dispatch, getState } = store!
  waiting.clear()
  store = undefined
  upsert(ids, dispatch, getState)
}

function upsert(ids: string[], dispatch: Dispatch, getState: GetState) {
  const { currencyWallets } = getState().core.account
  const wallets = ids.flatMap((id) => currencyWallets[id] ?? []) // some may be gone, with their account
  lastUpsert = Date.now()
  if (wallets.length === 0) return
  globalThis.pcount?.('dispatchUpsertWallets')
  dispatch(upsertWallets(wallets))
}

/** Takes over what the core says of these wallets now. Their records don't wait for the rates. */
export const upsertWallets =
  (wallets: ZelkCurrencyWallet[]): ThunkAction<void> =>
  (dispatch) => {
    void dispatch(updateExchangeRates())
    dispatch({ type: 'UI/WALLETS/UPSERT_WALLETS', data: { wallets } })
  }
