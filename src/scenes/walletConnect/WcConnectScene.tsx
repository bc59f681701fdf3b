import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Image, View } from 'react-native'
import { sprintf } from 'sprintf-js'

import type { WcPeer } from '../../../core-shim/types/otherMethods'
import type { PickedWallet } from '../../actions/wallets/createFromPicker'
import { selectWalletFromModal } from '../../actions/wallets/selectWallet'
import { Card } from '../../components/themed/Card'
import { CurrencyIcon } from '../../components/themed/CurrencyIcon'
import { FlashNotification } from '../../components/themed/FlashNotification'
import { MainButton } from '../../components/themed/MainButton'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { SelectableRow } from '../../components/themed/SelectableRow'
import { showError } from '../../components/themed/showError'
import { ZelkText } from '../../components/themed/ZelkText'
import { findWcWallets, isWcWallet } from '../../components/walletConnect/wcWallets'
import { getWalletIcon } from '../../components/wallets/getWalletIcon'
import { WalletListModal } from '../../components/wallets/WalletListModal'
import { MAX_ADDRESS_CHARACTERS } from '../../helpers/constants'
import { coinsOf } from '../../helpers/filters'
import { truncateString } from '../../helpers/text'
import { strings } from '../../locales/strings'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector, useStore } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** Asks which wallet a dapp may connect to. */
export function WcConnectScene({ navigation, route }: SceneProps<'wcConnect'>) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const { dispatch, getState } = useStore()
  const { uri } = route.params
  const currencyWallets = useSelector(({ core }) => core.account.currencyWallets)
  const [walletId, setWalletId] = useState('')
  const [peer, setPeer] = useState<WcPeer>()
  const guiWallet = useSelector(({ ui }) => ui.wallets.byId[walletId])
  const wallet = currencyWallets[walletId]
  const isConnected = useRef(false)
  const isConnecting = useRef(false)
  const isClosed = useRef(false)

  async function introduce(id: string): Promise<void> {
    const wallets = getState().core.account.currencyWallets // some may have loaded since the question
    const picked = wallets[id]
    try {
      if (!isWcWallet(picked)) throw new Error('This wallet has no connections')
      const connections = await Promise.all(findWcWallets(wallets).map(({ otherMethods }) => otherMethods.wcGetConnections()))
      // Two wallets behind one code would both be asked for each call. Leaving mustn't end what there is.
      isConnected.current = connections.flat().some((connection) => connection.uri === uri)
      if (isConnected.current) throw new Error('This code is in use')
      setPeer((await picked.otherMethods.wcInit({ uri })).peerMeta)
    } catch (error) {
      console.log(`WalletConnect introduction error: ${(error as Error).message}`)
      showError('Failed to connect, try again.')
      navigation.navigate('wcConnections')
    }
  }
  async function pick(): Promise<void> {
    const allowedCurrencyCodes = coinsOf(findWcWallets(currencyWallets).map(({ currencyInfo }) => currencyInfo.currencyCode))
    const picked = await OverlayHost.show<Partial<PickedWallet>>((bridge) => (
      <WalletListModal allowedCurrencyCodes={allowedCurrencyCodes} bridge={bridge} headerTitle={strings.select_wallet} />
    ))
    if (picked.walletId == null || picked.currencyCode == null) return
    dispatch(selectWalletFromModal(picked.walletId, picked.currencyCode))
    setWalletId(picked.walletId)
    if (peer == null) await introduce(picked.walletId)
  }
  const disconnect = () => void wallet?.otherMethods.wcDisconnect?.(uri).catch(() => {})
  const leave = useEffectEvent(() => {
    isClosed.current = true
    if (!isConnected.current && !isConnecting.current) disconnect()
  })
  const open = useEffectEvent(pick)
  useEffect(() => {
    const timer = setTimeout(() => void open())
    return () => clearTimeout(timer)
  }, [])
  useEffect(() => () => leave(), [])

  async function handleConnect(): Promise<void> {
    if (!isWcWallet(wallet)) return
    isConnecting.current = true
    try {
      const { publicAddress } = await wallet.getReceiveAddress()
      await wallet.otherMethods.wcConnect(uri, publicAddress, walletId)
      isConnected.current = true
    } catch (error) {
      console.log(`WalletConnect connection error: ${(error as Error).message}`)
    }
    isConnecting.current = false
    if (isClosed.current) return disconnect() // the user gave up meanwhile
    if (!isConnected.current) return showError(strings.wc_confirm_cannot_connect)
    void OverlayHost.show((bridge) => <FlashNotification bridge={bridge} message={strings.wc_confirm_return_to_browser} />)
    navigation.navigate('wcConnections')
  }
  const shortName = peer?.name.split(' ')[0] ?? ''
  const address = guiWallet?.receiveAddress.publicAddress ?? ''
  return (
    <SceneWrapper>
      <SceneHeader underline withTopMargin title={strings.wc_confirm_title} />
      {peer == null ? null : (
        <>
          <View style={styles.row}>
            <Image aria-hidden source={{ uri: peer.icons[0] }} style={styles.icon} />
            <ZelkText numberOfLines={2} style={styles.grow}>
              {sprintf(strings.wc_confirm_subtitle, shortName)}
            </ZelkText>
          </View>
          <ZelkText style={styles.text}>{sprintf(strings.wc_confirm_body_title, shortName)}</ZelkText>
        </>
      )}
      <ZelkText style={[styles.text, styles.quiet]}>{strings.wc_confirm_body}</ZelkText>
      <Card paddingRem={[0, 1]}>
        {guiWallet == null ? (
          <SelectableRow arrowTappable title={strings.wc_confirm_select_wallet} onPress={() => void pick()} />
        ) : (
          <SelectableRow
            arrowTappable
            icon={<CurrencyIcon currencyCode={guiWallet.currencyCode} size={theme.rem(2)} uri={getWalletIcon(guiWallet, guiWallet.currencyCode)} />}
            subTitle={truncateString(address, MAX_ADDRESS_CHARACTERS, true)}
            title={truncateString(guiWallet.name, MAX_ADDRESS_CHARACTERS)}
            onPress={() => void pick()}
          />
        )}
      </Card>
      {peer == null ? null : (
        <MainButton alignSelf="center" label={strings.wc_confirm_connect_button} marginRem={[2, 0]} type="secondary" onPress={handleConnect} />
      )}
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ rem, secondaryText }) => ({
  row: { alignItems: 'center', flexDirection: 'row', marginHorizontal: rem(1) },
  icon: { height: rem(2), marginRight: rem(0.75), resizeMode: 'contain', width: rem(2) },
  grow: { flex: 1 },
  text: { margin: rem(1) },
  quiet: { color: secondaryText, marginTop: 0 },
}))
