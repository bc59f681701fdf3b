import { useState } from 'react'
import ReorderableList, { reorderItems } from 'react-native-reorderable-list'

import { WalletListSortableRow } from './WalletListSortableRow'
import { updateActiveWalletsOrder } from '../../actions/wallets/updateActiveWalletsOrder'
import { useSelector, useStore } from '../../state/hooks'

/** The account's wallets in its own order, to be dragged into another. */
export function SortableWalletList() {
  const { dispatch, getState } = useStore()
  const activeWalletIds = useSelector((state) => state.ui.wallets.activeWalletIds)
  const fioWallets = useSelector((state) => state.ui.wallets.fioWallets)
  const isShown = (id: string) => !globalThis.isFioDisabled || !fioWallets.some((wallet) => wallet.id === id)

  // A dropped row stays where it is until the new order has come back through the account.
  const [dropped, setDropped] = useState<{ ids: string[]; savedOver?: string[] }>()
  if (dropped?.savedOver != null && dropped.savedOver !== activeWalletIds) setDropped(undefined)
  const ids = dropped?.ids ?? activeWalletIds.filter(isShown)

  async function handleReorder({ from, to }: { from: number; to: number }): Promise<void> {
    const next = reorderItems(ids, from, to)
    setDropped({ ids: next })
    const isSaved = await dispatch(updateActiveWalletsOrder(next))
    const savedOver = getState().ui.wallets.activeWalletIds
    setDropped((latest) => (latest?.ids !== next ? latest : isSaved ? { ids: next, savedOver } : undefined))
  }
  return (
    <ReorderableList
      shouldUpdateActiveItem
      cellAnimations={opaque}
      data={ids}
      keyExtractor={(id) => id}
      renderItem={({ item }) => <WalletListSortableRow walletId={item} />}
      style={{ flex: 1 }}
      onReorder={(move) => void handleReorder(move)}
    />
  )
}

// the lifted row has a ground, which no text below shows through
const opaque = { opacity: 1 }
