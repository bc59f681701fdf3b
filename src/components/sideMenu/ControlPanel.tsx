import Feather from '@expo/vector-icons/Feather'
import { useDrawerStatus } from '@react-navigation/drawer'
import { useEffect, useState } from 'react'
import { Animated, Easing, Image, Pressable, ScrollView, StyleSheet, View } from 'react-native'

import { ExchangeRateRow } from './ExchangeRateRow'
import { MenuRow } from './MenuRow'
import { OtherUsers } from './OtherUsers'
import { sortOtherUsers } from './sortOtherUsers'
import { useDrawerFocus } from './useDrawerFocus'
import { useOutOfReach } from '../../../ui-kit/useOutOfReach'
import { logoutRequest } from '../../actions/account/logoutRequest'
import { scanCode, scanPrivateKey } from '../../actions/links/scanCode'
import { shareApp } from '../../actions/navigation/shareApp'
import { strings } from '../../locales/strings'
import { Actions } from '../../navigation/Actions'
import { FIO_ADDRESS_LIST, FIO_REQUEST_LIST, SETTINGS_OVERVIEW_TAB, TERMS_OF_SERVICE } from '../../navigation/sceneKeys'
import { useDispatch, useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { DividerLine } from '../themed/DividerLine'
import { SceneWrapper } from '../themed/SceneWrapper'

const logoForDark = require('../../assets/logo/logo_small.png')
const logoForLight = require('../../assets/logo/logo_small_light.png')

/** The side menu. */
export function ControlPanel() {
  const dispatch = useDispatch()
  const theme = useTheme()
  const styles = getStyles(theme)
  const username = useSelector((state) => state.core.account.username)
  const context = useSelector((state) => state.core.context)

  const [localUsers, setLocalUsers] = useState(context.localUsers)
  useEffect(() => context.watch('localUsers', setLocalUsers), [context])
  const otherUsers = sortOtherUsers(localUsers, username)

  const isOpen = useDrawerStatus() === 'open'
  const panel = useDrawerFocus(isOpen)
  const [isDropped, setDropped] = useState(false)
  if (isDropped && (!isOpen || otherUsers.length === 0)) setDropped(false)
  const rows = useOutOfReach(isDropped)
  const [openness] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const easing = Easing.inOut(Easing.circle)
    Animated.timing(openness, { toValue: isDropped ? 1 : 0, duration: 500, easing, useNativeDriver: false }).start()
  }, [isDropped, openness])
  // turns the same way round on opening and on closing
  const angle = openness.interpolate({ inputRange: [0, 1], outputRange: ['0deg', isDropped ? '-180deg' : '180deg'] })

  return (
    <SceneWrapper background="none" hasHeader={false}>
      <View ref={panel} style={styles.panels} tabIndex={-1}>
        <View style={styles.head}>
          <Image aria-hidden source={theme.isDark ? logoForDark : logoForLight} style={styles.logo} />
          <View style={styles.rate}>
            <ExchangeRateRow />
          </View>
          <MenuRow
            aria-expanded={otherUsers.length > 0 ? isDropped : undefined}
            iconName="cp-account"
            title={username}
            onPress={() => setDropped(!isDropped && otherUsers.length > 0)}
          >
            {otherUsers.length === 0 ? null : (
              <Animated.View style={[styles.chevron, { transform: [{ rotate: angle }] }]}>
                <Feather aria-hidden color={theme.iconTappable} name="chevron-down" size={theme.rem(1.5)} />
              </Animated.View>
            )}
          </MenuRow>
          <DividerLine marginRem={[1, 0, 0]} />
        </View>
        <View style={styles.body}>
          <View ref={rows} style={styles.rows}>
            <ScrollView>
              <MenuRow iconName="cp-fio-names" title={strings.drawer_fio_names} onPress={() => Actions.jump(FIO_ADDRESS_LIST)} />
              <MenuRow iconName="cp-fio" title={strings.drawer_fio_requests} onPress={() => Actions.jump(FIO_REQUEST_LIST)} />
              <MenuRow iconName="cp-wallet-connect" title={strings.wc_walletconnect_title} onPress={() => Actions.jump('wcConnections')} />
              <MenuRow iconName="cp-scan-qr" title={strings.drawer_scan_qr_send} onPress={() => void dispatch(scanCode())} />
              <MenuRow iconName="cp-sweep" title={strings.drawer_sweep_private_key} onPress={() => void dispatch(scanPrivateKey())} />
              <MenuRow iconName="cp-tos" title={strings.title_terms_of_service} onPress={() => Actions.jump(TERMS_OF_SERVICE)} />
              <MenuRow iconName="cp-share" title={`${strings.string_share} ${strings.app_name}`} onPress={() => void shareApp()} />
              <MenuRow iconName="cp-settings" title={strings.settings_title} onPress={() => Actions.push(SETTINGS_OVERVIEW_TAB)} />
              <MenuRow iconName="cp-logout" title={strings.settings_button_logout} onPress={() => dispatch(logoutRequest())} />
            </ScrollView>
          </View>
          <Animated.View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.dimmer, { opacity: Animated.multiply(openness, 0.8) }]} />
          {isDropped ? <Pressable accessible={false} style={StyleSheet.absoluteFill} tabIndex={-1} onPress={() => setDropped(false)} /> : null}
          <OtherUsers isOpen={isDropped} openness={openness} usernames={otherUsers} />
        </View>
      </View>
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ modal, rem }) => ({
  panels: { backgroundColor: modal, borderBottomLeftRadius: rem(1), borderTopLeftRadius: rem(1), flex: 1 },
  head: { paddingTop: rem(1) },
  logo: { alignSelf: 'center', height: 28, marginVertical: rem(1), width: 76 },
  rate: { marginBottom: rem(0.75) },
  chevron: { alignItems: 'center', marginLeft: 'auto', width: rem(3.25) }, // above the crosses of the list
  body: { borderBottomLeftRadius: rem(1), flex: 1, overflow: 'hidden' },
  rows: { flex: 1, paddingVertical: rem(0.5) },
  dimmer: { backgroundColor: modal },
}))
