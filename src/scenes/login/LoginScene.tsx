import { useEffect, useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { LoginScreen } from '../../../login-ui/lib/index'
import { PressShield } from '../../../ui-kit/PressShield'
import { getBackgroundImage } from '../../actions/login/getBackgroundImage'
import { logInForDevelopment } from '../../actions/login/logInForDevelopment'
import { offerUpdate } from '../../actions/login/offerUpdate'
import { openAccount } from '../../actions/login/openAccount'
import { showSendLogsModal } from '../../actions/settings/showSendLogsModal'
import { showHelpModal } from '../../components/help/showHelpModal'
import { LoadingScene } from '../../components/themed/LoadingScene'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import type { DeepLink } from '../../state/types/DeepLink'
import { THEME } from '../../theme/legacyStyles'
import { useTheme } from '../../theme/themeContext'

type RecoveryLink = Extract<DeepLink, { type: 'passwordRecovery' }>

/** Hosts the login UI while nobody is logged in. */
export function LoginScene() {
  const dispatch = useDispatch()
  const { fontFaceDefault, fontFaceMedium } = useTheme()
  const { top } = useSafeAreaInsets()
  const { account, context, fileStore } = useSelector((state) => state.core)
  const username = useSelector((state) => state.nextUsername) ?? ''
  const link = useSelector((state) => state.pendingDeepLink)
  const [recovery, setRecovery] = useState<{ count: number; link?: RecoveryLink }>({ count: 0 })
  if (link?.type === 'passwordRecovery' && link !== recovery.link && account.username == null) setRecovery({ count: recovery.count + 1, link })
  useEffect(() => {
    if (recovery.link != null) dispatch({ type: 'DEEP_LINK_HANDLED' })
  }, [dispatch, recovery.link])

  // who starts the app may type the PIN at once
  const [comesBack, setComesBack] = useState(false)
  if (account.username != null && !comesBack) setComesBack(true)

  const [backgroundImage, setBackgroundImage] = useState<{ uri: string }>()

  useEffect(() => {
    getBackgroundImage(fileStore).then(setBackgroundImage, (error) => console.log('No login background', String(error)))
    void dispatch(logInForDevelopment())
    void dispatch(offerUpdate())
  }, [dispatch, fileStore])

  // the scenes of the account lie on top
  if (account.username != null) return <LoadingScene />
  return (
    <View style={[styles.scene, { paddingTop: top }]} testID="zelk: login-scene">
      <LoginScreen
        key={recovery.count}
        accountOptions={{ pauseWallets: true }}
        appName={strings.app_name_short}
        backgroundImage={backgroundImage}
        context={context}
        fontDescription={{ regularFontFamily: fontFaceDefault, headingFontFamily: fontFaceMedium }}
        parentButton={{
          text: strings.string_help,
          callback() {
            Keyboard.dismiss()
            void showHelpModal()
          },
        }}
        primaryLogo={require('../../assets/logo/logo_large.png')}
        primaryLogoCallback={() => dispatch(showSendLogsModal())}
        recoveryLogin={recovery.link?.passwordRecoveryKey}
        skipSecurityAlerts
        username={username}
        onLogin={(opened, touchIdInfo) => {
          performance.mark('login') // npm run bench counts from here
          setRecovery({ count: recovery.count })
          void dispatch(openAccount(opened, touchIdInfo))
        }}
      />
      {comesBack ? <PressShield /> : null}
    </View>
  )
}

const styles = StyleSheet.create({ scene: { backgroundColor: THEME.COLORS.PRIMARY, flex: 1 } })
