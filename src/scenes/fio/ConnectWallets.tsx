/*
 * Lists the wallets that a FIO address can lead to and gathers the user's switches until Next
 * hands them to the confirm scene. Nothing is connected here. The stored connections give the
 * items, the switches still valid give the changes, and both together give the holder of each
 * currency, which decides what is on and what is locked.
 */
import { useState } from 'react'
import { FlatList } from 'react-native'

import { ConnectWalletRow } from './ConnectWalletRow'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { MainButton } from '../../components/themed/MainButton'
import { showError } from '../../components/themed/showError'
import { ZelkText } from '../../components/themed/ZelkText'
import { makeConnectWallets } from '../../helpers/fio/makeConnectWallets'
import { strings } from '../../locales/strings'
import { Actions } from '../../navigation/Actions'
import { FIO_CONNECT_TO_WALLETS_CONFIRM } from '../../navigation/sceneKeys'
import { useSelector } from '../../state/hooks'
import type { FioConnectWalletItem } from '../../state/types/fio'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  fioAddressName: string
  /** Owns the address: null if nobody does, none until it is found. */
  fioWallet?: ZelkCurrencyWallet | null
}

/** Chooses which wallets a FIO address leads to: one for each currency. */
export function ConnectWallets({ fioAddressName, fioWallet }: Props) {
  const styles = getStyles(useTheme())
  const walletsById = useSelector((state) => state.ui.wallets.byId)
  const ccWalletMap = useSelector((state) => state.ui.fio.connectedWalletsByFioAddress[fioAddressName])
  const items = ccWalletMap == null ? {} : makeConnectWallets(walletsById, ccWalletMap)

  // what the user switched, as it stood then: a change that has been made since, or whose wallet is gone, no longer counts
  const [switched, setSwitched] = useState<{ [key: string]: FioConnectWalletItem }>({})
  // Say a wallet was switched on while isConnected was false. Once the connection is made, its
  // item says true, the two differ and the switch drops out; otherwise it would now read as a wish
  // to disconnect.
  const changes = Object.values(switched).filter(({ isConnected, key }) => items[key]?.isConnected === isConnected)
  const changedKeys = new Set(changes.map(({ key }) => key))

  // the wallet that holds each currency, with the changes made
  const holders = new Map<string, string>()
  // A wallet is on if it is connected and unchanged, or not connected and changed. Connected and
  // changed gives true !== true, so it is off and its currency becomes free.
  for (const { fullCurrencyCode, id, isConnected, key } of Object.values(items)) if (isConnected !== changedKeys.has(key)) holders.set(fullCurrencyCode, id)

  function toggle(item: FioConnectWalletItem) {
    // Starting from the valid changes, not from switched, also clears out the stale ones. A second
    // press on the same wallet finds its entry and removes it, which undoes the change.
    const { [item.key]: known, ...rest } = Object.fromEntries(changes.map((change) => [change.key, change]))
    setSwitched(known == null ? { ...rest, [item.key]: item } : rest)
  }
  function handleNext() {
    // Next is disabled while the owner is still undefined, so a press gets here without a wallet
    // only when the search ended with null.
    if (fioWallet == null) return showError(strings.fio_wallet_missing_for_fio_address)
    const walletsToConnect = changes.filter(({ isConnected }) => !isConnected)
    // a new connection replaces the old one
    const replaced = new Set(walletsToConnect.map(({ fullCurrencyCode }) => fullCurrencyCode))
    // If wallet A is switched off and wallet B of the same currency on, only B is passed on, to
    // connect. A is listed for disconnecting only when nothing takes its place.
    const walletsToDisconnect = changes.filter(({ fullCurrencyCode, isConnected }) => isConnected && !replaced.has(fullCurrencyCode))
    Actions.push(FIO_CONNECT_TO_WALLETS_CONFIRM, { fioAddressName, fioWallet, walletsToConnect, walletsToDisconnect })
  }

  return (
    <>
      <FlatList
        ListEmptyComponent={<ZelkText style={styles.empty}>{ccWalletMap == null ? strings.loading : strings.fio_connect_no_wallets}</ZelkText>}
        data={Object.values(items)}
        initialNumToRender={24}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) => {
          const isOn = holders.get(item.fullCurrencyCode) === item.id
          // While one wallet holds a currency, the others of that currency are locked until it is
          // switched off. A wallet without a public address can't be switched on, but one that is
          // on can still be switched off.
          const isFree = !holders.has(item.fullCurrencyCode) && item.publicAddress !== ''
          return <ConnectWalletRow disabled={!isOn && !isFree} isOn={isOn} item={item} onToggle={toggle} />
        }}
        style={styles.list}
      />
      <MainButton
        disabled={changes.length === 0 || fioWallet === undefined}
        label={strings.string_next_capitalized}
        marginRem={1}
        type="secondary"
        onPress={handleNext}
      />
    </>
  )
}

const getStyles = cacheStyles(({ deactivatedText, rem }) => ({
  list: { flex: 1 },
  empty: { color: deactivatedText, margin: rem(1), textAlign: 'center' },
}))
