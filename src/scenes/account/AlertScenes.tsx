/*
 * Hosts two account screens of the login UI, each filling the whole scene inside a shared frame.
 * Both take the account and context from the core state and get a navigation callback as
 * `onComplete`, so finishing either screen pops its scene.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { OtpRepairScreen, SecurityAlertsScreen } from '../../../login-ui/lib/index'
import type { OTP_REPAIR_SCENE, SECURITY_ALERTS_SCENE } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector } from '../../state/hooks'
import { THEME } from '../../theme/legacyStyles'

/** For an account that the server no longer trusts on this device. */
export function OtpRepairScene({ navigation, route }: SceneProps<typeof OTP_REPAIR_SCENE>) {
  const { account, context } = useSelector((state) => state.core)
  return (
    <Frame>
      <OtpRepairScreen account={account} context={context} otpError={route.params.otpError} onComplete={navigation.goBack} />
    </Frame>
  )
}

/** Shows who else wants to get into the account. */
export function SecurityAlertsScene({ navigation }: SceneProps<typeof SECURITY_ALERTS_SCENE>) {
  const { account, context } = useSelector((state) => state.core)
  return (
    <Frame>
      <SecurityAlertsScreen account={account} context={context} onComplete={navigation.pop} />
    </Frame>
  )
}

/**
 * The top inset is applied as padding inside the coloured view, so the screen starts below the
 * status bar while the colour still reaches the top edge.
 */
function Frame({ children }: { children: ReactNode }) {
  const { top } = useSafeAreaInsets()
  return <View style={[styles.frame, { paddingTop: top }]}>{children}</View>
}

const styles = StyleSheet.create({ frame: { backgroundColor: THEME.COLORS.PRIMARY, flex: 1 } })
