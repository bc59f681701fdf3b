import { useState } from 'react'
import { ScrollView, View } from 'react-native'

import { changeConnections, getConnectionName } from '../../actions/fio/changeConnections'
import type { Changes } from '../../actions/fio/changeConnections'
import { Radio } from '../../components/themed/Radio'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { showError } from '../../components/themed/showError'
import { Slider } from '../../components/themed/Slider'
import { Tile } from '../../components/themed/Tile'
import { ZelkText } from '../../components/themed/ZelkText'
import { strings } from '../../locales/strings'
import type { FIO_CONNECT_TO_WALLETS_CONFIRM } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useStore } from '../../state/hooks'
import { useEnd, useIsRunning } from '../../state/runningActions'
import type { FioConnectWalletItem } from '../../state/types/fio'
import { cacheStyles, useTheme } from '../../theme/themeContext'

function WalletsTile({ items, title }: { items: FioConnectWalletItem[]; title: string }) {
  if (items.length === 0) return null
  return (
    <Tile title={title} type="static">
      {items.map(({ currencyCode, key, name }) => (
        <ZelkText key={key}>{`${name} (${currencyCode})`}</ZelkText>
      ))}
    </Tile>
  )
}

/** Asks before addresses become public on a FIO address, then connects the wallets. */
export function FioConnectWalletConfirmScene({ navigation, route }: SceneProps<typeof FIO_CONNECT_TO_WALLETS_CONFIRM>) {
  const { fioAddressName, fioWallet, walletsToConnect, walletsToDisconnect } = route.params
  const styles = getStyles(useTheme())
  const { dispatch, getState } = useStore()
  const [acknowledge, setAcknowledge] = useState(false)

  const name = getConnectionName(fioAddressName, route.params)
  const connectWalletsLoading = useIsRunning(name)
  useEnd(name, (rest: Changes) => {
    if (rest.walletsToConnect.length + rest.walletsToDisconnect.length === 0) navigation.close()
    else navigation.setParams({ fioWallet, fioAddressName, ...rest })
  })

  async function confirm() {
    if (!getState().network.isConnected) return showError(strings.fio_network_alert_text)
    await dispatch(changeConnections(fioWallet, fioAddressName, route.params)).catch(() => {}) // shown by the store
  }

  return (
    <SceneWrapper>
      <ScrollView contentContainerStyle={styles.content}>
        <Tile body={fioAddressName} title={strings.fio_address_register_form_field_label} type="static" />
        <WalletsTile items={walletsToConnect} title={strings.title_fio_connect_to_wallet} />
        <WalletsTile items={walletsToDisconnect} title={strings.title_fio_disconnect_wallets} />
        <Radio marginRem={[1, 0.5]} value={acknowledge} onPress={() => setAcknowledge(!acknowledge)}>
          <View style={styles.acknowledge}>
            <ZelkText numberOfLines={4}>{strings.fio_connect_checkbox_text}</ZelkText>
          </View>
        </Radio>
        <Slider
          disabled={!acknowledge || connectWalletsLoading}
          disabledText={strings.send_confirmation_slide_to_confirm}
          parentStyle={styles.slider}
          showSpinner={connectWalletsLoading}
          onSlidingComplete={confirm}
        />
      </ScrollView>
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  content: { paddingBottom: rem(2) },
  acknowledge: { flex: 1, marginLeft: rem(0.75) },
  slider: { marginTop: rem(1) },
}))
