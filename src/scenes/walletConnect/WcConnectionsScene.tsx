import Ionicons from '@expo/vector-icons/Ionicons'
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { Image, ScrollView, View } from 'react-native'

import { ScanModal } from '../../components/scan/ScanModal'
import { ClickableRow } from '../../components/themed/ClickableRow'
import { MainButton } from '../../components/themed/MainButton'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { showError } from '../../components/themed/showError'
import { ZelkText } from '../../components/themed/ZelkText'
import { findWcWallets, isWcWallet } from '../../components/walletConnect/wcWallets'
import { unixToLocaleDateTime } from '../../helpers/dates'
import { strings } from '../../locales/strings'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector } from '../../state/hooks'
import type { WcConnectionInfo } from '../../state/types/plugins'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** The dapps that the account's wallets are connected to. */
export function WcConnectionsScene({ navigation }: SceneProps<'wcConnections'>) {
  const styles = getStyles(useTheme())
  const currencyWallets = useSelector(({ core }) => core.account.currencyWallets)
  const selectedWalletId = useSelector(({ ui }) => ui.wallets.selectedWalletId)
  const isInFront = useIsFocused()
  const [connections, setConnections] = useState<WcConnectionInfo[]>([])

  useEffect(() => {
    let isCurrent = true
    async function load(): Promise<void> {
      const found: WcConnectionInfo[] = []
      for (const wallet of findWcWallets(currencyWallets)) {
        for (const { peerMeta, timeConnected, uri } of await wallet.otherMethods.wcGetConnections()) {
          const { date, time } = unixToLocaleDateTime(timeConnected)
          found.push({
            dAppName: peerMeta.name,
            dAppUrl: peerMeta.url,
            timeConnected: `${date} at ${time}`,
            walletName: wallet.name ?? 'NA',
            walletId: wallet.id,
            uri,
            icon: peerMeta.icons[0],
          })
        }
      }
      if (isCurrent) setConnections(found)
    }
    if (isInFront) load().catch((error: unknown) => console.log(String(error)))
    return () => {
      isCurrent = false
    }
  }, [currencyWallets, isInFront])

  async function handleNewConnection(): Promise<void> {
    const text = await OverlayHost.show<string | undefined>((bridge) => <ScanModal isTextInput bridge={bridge} title={strings.scan_qr_label} />)
    if (!text) return showError('No scan result')
    const selected = currencyWallets[selectedWalletId]
    const wallet = isWcWallet(selected) ? selected : findWcWallets(currencyWallets).at(0)
    if (wallet == null) return showError('onScanSuccess called without a defined wallet')
    try {
      const { walletConnect } = await wallet.parseUri(text, wallet.currencyInfo.currencyCode)
      if (walletConnect == null) throw new Error('Undefined uri in parsed scan')
      navigation.navigate('wcConnect', { uri: walletConnect.uri })
    } catch (error) {
      showError(error)
    }
  }
  return (
    <SceneWrapper>
      <SceneHeader underline withTopMargin title={strings.wc_walletconnect_title} />
      <ScrollView contentContainerStyle={styles.content}>
        <ZelkText style={styles.text}>{strings.wc_walletconnect_subtitle}</ZelkText>
        <MainButton
          alignSelf="center"
          label={strings.wc_walletconnect_new_connection_button}
          marginRem={[1, 0, 2]}
          type="secondary"
          onPress={handleNewConnection}
        />
        <ZelkText role="heading" style={styles.heading}>
          {strings.wc_walletconnect_active_connections}
        </ZelkText>
        {connections.map((wcConnectionInfo) => (
          <ClickableRow key={wcConnectionInfo.walletId + wcConnectionInfo.uri} onPress={() => navigation.navigate('wcDisconnect', { wcConnectionInfo })}>
            <Image aria-hidden source={{ uri: wcConnectionInfo.icon }} style={styles.icon} />
            <View style={styles.texts}>
              <ZelkText>{wcConnectionInfo.dAppName}</ZelkText>
              <ZelkText style={styles.small}>{wcConnectionInfo.dAppUrl}</ZelkText>
              <ZelkText style={[styles.small, styles.wallet]}>{wcConnectionInfo.walletName}</ZelkText>
            </View>
            <Ionicons aria-hidden name="chevron-forward-outline" style={styles.arrow} />
          </ClickableRow>
        ))}
      </ScrollView>
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ fontFaceMedium, icon, rem, secondaryText }) => ({
  content: { paddingBottom: rem(2) },
  text: { marginHorizontal: rem(1) },
  heading: { fontFamily: fontFaceMedium, marginHorizontal: rem(1) },
  icon: { height: rem(2), marginRight: rem(0.75), resizeMode: 'contain', width: rem(2) },
  texts: { flex: 1 },
  small: { fontSize: rem(0.75) },
  wallet: { color: secondaryText },
  arrow: { color: icon, fontSize: rem(1.5) },
}))
