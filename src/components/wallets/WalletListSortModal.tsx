/*
 * Lets the user pick how the wallet list is sorted, or choose to sort by hand. A press on an
 * option changes local state alone; the order is dispatched when the modal closes, by the arrow or
 * by a cancel. Sorting by hand skips that choice, dispatches "default" and tells the caller
 * through the resolved value.
 */
import { useState } from 'react'

import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { updateWalletsSort } from '../../actions/wallets/updateWalletsSort'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import type { SortOption } from '../../state/types/settings'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ModalTitle } from '../themed/ModalTitle'
import { SettingsRadioRow } from '../themed/SettingsRadioRow'
import { SettingsTappableRow } from '../themed/SettingsTappableRow'
import { ThemedModal } from '../themed/ThemedModal'

const options: Array<{ key: SortOption; label: string }> = [
  { key: 'name', label: strings.wallet_list_sort_name },
  { key: 'currencyCode', label: strings.wallet_list_sort_currencyCode },
  { key: 'currencyName', label: strings.wallet_list_sort_currencyName },
  { key: 'highest', label: strings.wallet_list_sort_highest },
  { key: 'lowest', label: strings.wallet_list_sort_lowest },
]

/** Resolves "manual" when the user wants to drag the wallets into order. */
export function WalletListSortModal({ bridge }: { bridge: OverlayBridge<'manual' | undefined> }) {
  const dispatch = useDispatch()
  // The stored order is read as the starting value; later changes in the store don't move the
  // selection while the modal is open.
  const [option, setOption] = useState(useSelector((state) => state.ui.settings.walletsSort))

  // Serves as both cancel and confirm, so no way of dismissing the modal through it discards the
  // selection. The bridge resolves without waiting for the dispatched action.
  const close = () => {
    void dispatch(updateWalletsSort(option))
    bridge.resolve(undefined)
  }
  // Any option selected before is dropped: under another order than "default" the list would be
  // sorted again and hide the positions the user drags to.
  const sortManually = () => {
    void dispatch(updateWalletsSort('default'))
    bridge.resolve('manual')
  }

  return (
    <ThemedModal bridge={bridge} onCancel={close}>
      <ModalTitle>{strings.wallet_list_sort_title}</ModalTitle>
      <SettingsTappableRow label={strings.wallet_list_sort_manual} onPress={sortManually} />
      {options.map(({ key, label }) => (
        <SettingsRadioRow key={key} label={label} value={option === key} onPress={() => setOption(option === key ? 'default' : key)} />
      ))}
      <ModalCloseArrow onPress={close} />
    </ThemedModal>
  )
}
