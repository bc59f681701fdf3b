/*
 * Works as a small queue over the account's wallets. Changes in the account, the context's pause
 * or the store's wallet table all lead to `handleChange`, which either pauses everything or fills
 * the free places. `booting` maps the id of each wallet in progress to the function that cancels
 * it; a wallet that is done or fails gives up its place, and the next one follows.
 */
import { bootWallet } from './bootWallet'
import type { ZelkAccount } from '../../core-shim/types/account'
import type { ZelkContext } from '../../core-shim/types/context'
import { showError } from '../components/themed/showError'
import { makeErrorLog } from '../helpers/errors'
import type { makeStore } from '../state/makeStore'

/**
 * Of five paused wallets the first three boot, and the fourth waits until one of them is done or
 * has failed.
 */
const places = 3

/** Resumes the account's wallets in their order, a few at a time, and pauses them all with the context. */
export function paceWallets(account: ZelkAccount, context: ZelkContext, store: ReturnType<typeof makeStore>): () => void {
  const booting = new Map<string, () => void>()
  const failed = new Set<string>() // until the next resume
  let paused = false
  let { byId } = store.getState().ui.wallets

  function stop(walletId: string) {
    booting.get(walletId)?.()
    booting.delete(walletId)
  }
  const stopAll = () => [...booting.keys()].forEach(stop)

  function pause() {
    // Cancelled before the wallets are paused, so that no boot still reports its end and lets
    // another wallet start.
    stopAll()
    failed.clear()
    Promise.all(Object.values(account.currencyWallets).map((wallet) => wallet.changePaused(true))).catch(showError)
  }

  function fillPlaces() {
    const { activeWalletIds, currencyWallets } = account
    const isShown = (id: string) => currencyWallets[id] != null && byId[id] != null
    // Wallets that have left the account or the store give up their places before the free ones
    // are counted.
    for (const id of booting.keys()) if (!isShown(id)) stop(id)
    for (const id of activeWalletIds) {
      if (booting.size >= places) return
      if (isShown(id) && currencyWallets[id].paused && !booting.has(id) && !failed.has(id)) boot(id)
    }
  }

  function boot(id: string) {
    function leave() {
      booting.delete(id)
      fillPlaces()
    }
    function handleFailure(error: unknown) {
      // Without a network all of them may fail: one notice is enough.
      if (failed.size === 0) showError(error)
      else console.log(`${id} - not resumed: ${makeErrorLog(error)}`)
      failed.add(id)
      leave()
    }
    // `bootWallet` reports no earlier than a later microtask, so the entry is in the map before
    // `leave` deletes it.
    booting.set(id, bootWallet(account.currencyWallets[id], { onDone: leave, onFailure: handleFailure }))
  }

  function handleChange() {
    // Pauses once, on the change; further calls during the pause do nothing.
    if (context.paused && !paused) pause()
    paused = context.paused
    if (!paused) fillPlaces()
  }

  const cleanups = [
    account.watch('activeWalletIds', handleChange),
    account.watch('currencyWallets', handleChange),
    context.watch('paused', handleChange),
    store.subscribe(() => {
      const { wallets } = store.getState().ui
      if (wallets.byId === byId) return
      byId = wallets.byId
      handleChange()
    }),
    stopAll,
  ]
  handleChange()
  return () => cleanups.forEach((cleanup) => cleanup())
}
