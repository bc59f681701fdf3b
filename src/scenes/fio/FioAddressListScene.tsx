/*
 * Lists the user's FIO addresses and domains from the store and leads to their details or to
 * registering new ones. Gaining focus starts a refresh, so changes made in the scenes opened from
 * here show up on return. The first refresh is hidden behind a full overlay; later ones leave the
 * lists in view with a small spinner under them.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { ActivityIndicator, Image, ScrollView, StyleSheet } from 'react-native'

import { FioNameRow } from './FioNameRow'
import { FadeView } from '../../../ui-kit/FadeView'
import { refreshAllFioAddresses } from '../../actions/fio/refreshAllFioAddresses'
import { ClickableText } from '../../components/themed/ClickableText'
import { Fade } from '../../components/themed/Fade'
import { Fontello } from '../../components/themed/Fontello'
import { Gradient } from '../../components/themed/Gradient'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { showError } from '../../components/themed/showError'
import { ZelkText } from '../../components/themed/ZelkText'
import { strings } from '../../locales/strings'
import { FIO_ADDRESS_DETAILS, FIO_ADDRESS_REGISTER, FIO_DOMAIN_REGISTER, FIO_DOMAIN_SETTINGS } from '../../navigation/sceneKeys'
import type { FIO_ADDRESS_LIST } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useDispatch, useSelector } from '../../state/hooks'
import type { FioDomain } from '../../state/types/fio'
import { cacheStyles, useTheme } from '../../theme/themeContext'

const fioLogo = require('../../assets/fio/fio_logo.png')

/** The user's FIO addresses and domains. */
export function FioAddressListScene({ navigation }: SceneProps<typeof FIO_ADDRESS_LIST>) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const dispatch = useDispatch()
  // The lists are read straight from the store. The refresh below returns nothing to this scene;
  // what it changes arrives through this selector.
  const { fioAddresses, fioAddressesLoading, fioDomains } = useSelector((state) => state.ui.scenes.fioAddress)
  const fioWallets = useSelector((state) => state.ui.wallets.fioWallets)
  const isConnected = useSelector((state) => state.network.isConnected)
  // True until the first refresh has finished, and never set back. It also holds back the small
  // spinner, which would otherwise run underneath the overlay's.
  const [initLoading, setInitLoading] = useState(true)

  const isFocused = useIsFocused()
  // An effect event sees the current isConnected without making it a reason to run. A connection
  // that comes or goes while the scene is open therefore neither refreshes nor shows the message.
  const refresh = useEffectEvent(async () => {
    // Being offline only adds a message. The refresh is dispatched all the same, and its end is
    // what lifts the overlay.
    if (!isConnected) showError(strings.fio_network_alert_text)
    await dispatch(refreshAllFioAddresses())
  })
  useEffect(() => {
    // Losing focus also runs the effect, so the check keeps it from refreshing behind another
    // scene. After later refreshes the setter changes nothing, as the flag is already false.
    if (isFocused) void refresh().then(() => setInitLoading(false))
  }, [isFocused])

  // The domain carries only the id of its wallet, while the settings scene wants the wallet
  // itself. If no FIO wallet has that id, the press does nothing.
  function openDomain({ expiration, isPublic, name, walletId }: FioDomain) {
    const fioWallet = fioWallets.find(({ id }) => id === walletId)
    if (fioWallet != null) navigation.navigate(FIO_DOMAIN_SETTINGS, { fioWallet, fioDomainName: name, expiration, isPublic })
  }
  const renderEmpty = (text: string) => <ZelkText style={styles.empty}>{text}</ZelkText>
  const renderGlyph = (name: string) => <Fontello aria-hidden color={theme.iconTappable} name={name} size={theme.rem(1)} />

  // The overlay is the last child and fills the scene, so it lies over the lists and both register
  // buttons. With noFadeIn it is there from the first frame, and the gradient keeps the empty
  // texts from showing before anything has loaded.
  return (
    <SceneWrapper>
      <ScrollView style={styles.lists}>
        <SceneHeader title={strings.title_fio_address} underline />
        {fioAddresses.length > 0 ? null : renderEmpty(strings.fio_address_list_no_addresses)}
        {fioAddresses.map(({ bundledTxs, name }) => (
          <FioNameRow
            key={name}
            bundledTxs={bundledTxs}
            icon={<Image aria-hidden source={fioLogo} style={styles.logo} />}
            name={name}
            onPress={() => navigation.navigate(FIO_ADDRESS_DETAILS, { fioAddressName: name, bundledTxs })}
          />
        ))}
        <SceneHeader title={strings.title_fio_domains} underline withTopMargin />
        {fioDomains.length > 0 ? null : renderEmpty(strings.fio_address_list_no_domains)}
        {fioDomains.map((domain) => (
          <FioNameRow
            key={domain.name}
            expiration={domain.expiration}
            icon={<Ionicons aria-hidden name="at" style={styles.at} />}
            name={domain.name}
            onPress={() => openDomain(domain)}
          />
        ))}
        <Fade visible={fioAddressesLoading && !initLoading}>
          <ActivityIndicator color={theme.iconTappable} size="large" style={styles.spinner} />
        </Fade>
      </ScrollView>
      <ClickableText
        icon={renderGlyph('register-new-fio-icon')}
        label={strings.fio_address_list_screen_button_register}
        marginRem={[1, 1, 0]}
        onPress={() => navigation.navigate(FIO_ADDRESS_REGISTER)}
      />
      <ClickableText
        icon={renderGlyph('register-custom-fio')}
        label={strings.fio_address_list_domain_register}
        marginRem={[0, 1, 2]}
        onPress={() => navigation.navigate(FIO_DOMAIN_REGISTER)}
      />
      <FadeView noFadeIn unmountHidden style={StyleSheet.absoluteFill} visible={initLoading}>
        <Gradient style={StyleSheet.absoluteFill} />
        <ActivityIndicator color={theme.iconTappable} size="large" style={styles.firstSpinner} />
      </FadeView>
    </SceneWrapper>
  )
}

/**
 * The at sign's box has the same width and right margin as the logo, 2.25 and 1.5 rem, so that
 * names in both lists start at the same place.
 */
const getStyles = cacheStyles(({ deactivatedText, icon, rem }) => ({
  lists: { flex: 1 },
  empty: { color: deactivatedText, margin: rem(1), textAlign: 'center' },
  logo: { height: rem(2.25), marginRight: rem(1.5), width: rem(2.25) },
  at: { color: icon, fontSize: rem(1.5), marginRight: rem(1.5), textAlign: 'center', width: rem(2.25) },
  spinner: { marginTop: rem(1.5) },
  firstSpinner: { marginTop: rem(2.5) },
}))
