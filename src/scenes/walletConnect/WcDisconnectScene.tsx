import { Image, View } from 'react-native'

import { Card } from '../../components/themed/Card'
import { MainButton } from '../../components/themed/MainButton'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { showError } from '../../components/themed/showError'
import { Tile } from '../../components/themed/Tile'
import { ZelkText } from '../../components/themed/ZelkText'
import { strings } from '../../locales/strings'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** One connection with a dapp, and its end. */
export function WcDisconnectScene({ navigation, route }: SceneProps<'wcDisconnect'>) {
  const styles = getStyles(useTheme())
  const { dAppName, dAppUrl, icon, timeConnected, uri, walletId, walletName } = route.params.wcConnectionInfo
  const wallet = useSelector(({ core }) => core.account.currencyWallets[walletId])

  async function handleDisconnect(): Promise<void> {
    try {
      if (wallet?.otherMethods.wcDisconnect == null) throw new Error(strings.wc_details_cannot_disconnect)
      await wallet.otherMethods.wcDisconnect(uri)
    } catch (error) {
      showError(error)
    }
    navigation.navigate('wcConnections')
  }
  return (
    <SceneWrapper>
      <SceneHeader underline withTopMargin title={strings.wc_walletconnect_title} />
      <Card>
        <View style={styles.row}>
          <Image aria-hidden source={{ uri: icon }} style={styles.icon} />
          <View style={styles.texts}>
            <ZelkText>{dAppName}</ZelkText>
            <ZelkText style={styles.small}>{dAppUrl}</ZelkText>
          </View>
        </View>
      </Card>
      <Tile body={timeConnected} title={strings.wc_details_time_connected} type="static" />
      <Tile body={walletName} title={strings.wc_details_connected_wallet} type="static" />
      <MainButton alignSelf="center" label={strings.wc_details_disconnect_button} marginRem={[2, 0]} type="secondary" onPress={handleDisconnect} />
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  row: { alignItems: 'center', flexDirection: 'row' },
  icon: { height: rem(2), marginRight: rem(0.75), resizeMode: 'contain', width: rem(2) },
  texts: { flex: 1 },
  small: { fontSize: rem(0.75) },
}))
