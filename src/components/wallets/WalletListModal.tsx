import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { WalletList } from './WalletList'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { keepFocus } from '../../../ui-kit/textField/keepFocus'
import type { PickedWallet } from '../../actions/wallets/createFromPicker'
import { strings } from '../../locales/strings'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ModalTitle } from '../themed/ModalTitle'
import { OutlinedTextInput } from '../themed/OutlinedTextInput'
import { ThemedModal } from '../themed/ThemedModal'

interface Props {
  /** A cancelled picker resolves an empty record. */
  bridge: OverlayBridge<Partial<PickedWallet>>
  headerTitle: string
  allowedCurrencyCodes?: string[]
  excludeCurrencyCodes?: string[]
  excludeWalletIds?: string[]
  filterActivation?: boolean
  showCreateWallet?: boolean
}

/** Picks a wallet or one of its tokens. */
export function WalletListModal({ bridge, headerTitle, ...filter }: Props) {
  const [searchText, setSearchText] = useState('')
  const [searching, setSearching] = useState(false)
  const handleCancel = () => bridge.resolve({})
  return (
    <ThemedModal fill bridge={bridge} onCancel={handleCancel}>
      <ModalTitle center>{headerTitle}</ModalTitle>
      <OutlinedTextInput
        searchIcon
        label={strings.search_wallets}
        marginRem={[0.5, 0.75, 1.25]}
        returnKeyType="search"
        value={searchText}
        onBlur={() => setSearching(false)}
        onChangeText={setSearchText}
        onFocus={() => setSearching(true)}
      />
      {/* the end of a search moves the rows, and with them the one that is being pressed */}
      <View style={styles.list} {...keepFocus}>
        <WalletList
          {...filter}
          isModal
          searching={searching}
          searchText={searchText}
          onPress={(walletId, currencyCode) => bridge.resolve({ walletId, currencyCode })}
        />
      </View>
      <ModalCloseArrow onPress={handleCancel} />
    </ThemedModal>
  )
}

const styles = StyleSheet.create({ list: { flex: 1 } })
