import { useState } from 'react'
import ReorderableList, { reorderItems } from 'react-native-reorderable-list'

import { WalletListSortableRow } from './WalletListSortableRow'
import { updateActiveWalletsOrder } from '../../actions/wallets/updateActiveWalletsOrder'
import { useDispatch, useSelector } from '../../state/hooks'

/** The account's wallets in its own order, to be dragged into another. */
export function SortableWalletList() {
  const dispatch = useDispatch()
  const walletIds = useSelector((state) => state.ui.wallets.activeWalletIds)
  // the dropped row stays where it is until the account knows the new order
  const [saving, setSaving] = useState<string[]>()

  async function handleReorder({ from, to }: { from: number; to: number }): Promise<void> {
    const ids = reorderItems(saving ?? walletIds, from, to)
    setSaving(ids)
    await dispatch(updateActiveWalletsOrder(ids))
    setSaving((latest) => (latest === ids ? undefined : latest))
  }
  return (
    <ReorderableList
      data={saving ?? walletIds}
      keyExtractor={(id) => id}
      renderItem={({ item }) => <WalletListSortableRow walletId={item} />}
      style={{ flex: 1 }}
      onReorder={(move) => void handleReorder(move)}
    />
  )
}
