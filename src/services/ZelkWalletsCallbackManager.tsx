/*
 * Keeps one watcher per wallet object in step with the account's `currencyWallets`, through a
 * single store subscription that ends with the component.
 */
import { useEffect } from 'react'

import { watchWallet } from './watchWallet'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import { useStore } from '../state/hooks'

/** Listens to every loaded wallet. With a component for each, large accounts would open more slowly. */
export function ZelkWalletsCallbackManager() {
  const { dispatch, getState, subscribe } = useStore()
  useEffect(() => {
    const watched = new Map<ZelkCurrencyWallet, () => void>()
    let wallets = {}

    function handleChange() {
      const { currencyWallets } = getState().core.account
      // The store calls this after unrelated actions too, and comparing the table by identity lets
      // those pass at almost no cost.
      if (currencyWallets === wallets) return
      wallets = currencyWallets
      for (const [wallet, unwatch] of watched) {
        // A wallet replaced by another object under the same id loses its watcher here, and its
        // successor gets one below.
        if (currencyWallets[wallet.id] === wallet) continue
        unwatch()
        watched.delete(wallet)
      }
      for (const wallet of Object.values(currencyWallets)) if (!watched.has(wallet)) watched.set(wallet, watchWallet(wallet, dispatch))
    }

    handleChange()
    const unsubscribe = subscribe(handleChange)
    return () => {
      unsubscribe()
      watched.forEach((unwatch) => unwatch())
    }
  }, [dispatch, getState, subscribe])
  return null
}
