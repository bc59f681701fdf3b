import { upsertWallets } from './upsertWallets'
import type { Dispatch, GetState, ThunkAction } from '../../state/thunk'

const pause = 3000

// All wallets share one throttle: each upsert rebuilds the rates as well.
let lastUpsert = 0
let batch: { dispatch: Dispatch; getState: GetState; ids: Set<string> } | undefined

const upsert = (ids: Iterable<string>, dispatch: Dispatch, getState: GetState) => {
  const { currencyWallets } = getState().core.account
  const wallets = [...ids].flatMap((id) => currencyWallets[id] ?? []) // some may be gone, with their account
  lastUpsert = Date.now()
  if (wallets.length === 0) return
  globalThis.pcount?.('dispatchUpsertWallets')
  dispatch(upsertWallets(wallets))
}

/** Takes over what the core says of these wallets: at once, or with the next batch after a recent refresh. */
export const refreshWallets =
  (walletIds: string[]): ThunkAction<void> =>
  (dispatch, getState) => {
    const { currencyWallets } = getState().core.account
    const ids = walletIds.filter((id) => currencyWallets[id] != null)
    if (ids.length < walletIds.length) console.log('refreshWallets no wallet. id:', ...walletIds.filter((id) => !ids.includes(id)))
    if (ids.length === 0) return

    if (batch != null) {
      console.log('refreshWallets delayUpsert id:', ...ids)
      ids.forEach((id) => batch?.ids.add(id))
      Object.assign(batch, { dispatch, getState }) // a new core context brings a new store
    } else if (Date.now() - lastUpsert > pause) {
      upsert(ids, dispatch, getState)
    } else {
      console.log('refreshWallets setTimeout delay upsert id:', ...ids)
      const opened = (batch = { dispatch, getState, ids: new Set(ids) })
      setTimeout(() => {
        batch = undefined
        upsert(opened.ids, opened.dispatch, opened.getState)
      }, pause)
    }
  }

export const refreshWallet = (walletId: string): ThunkAction<void> => refreshWallets([walletId])
