import { useEffect } from 'react'

import { paceWallets } from './paceWallets'
import { useSelector, useStore } from '../state/hooks'

/** Wakes the wallets after the login, and lets them sleep while the app is away. */
export function WalletLifecycle() {
  const store = useStore()
  const account = useSelector((state) => state.core.account)
  const context = useSelector((state) => state.core.context)
  useEffect(() => (account.id == null ? undefined : paceWallets(account, context, store)), [account, context, store])
  return null
}
