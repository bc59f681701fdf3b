/*
 * Asks whether to turn notifications on and resolves the bridge with the answer, leaving the
 * caller to act on it. The cancel button gives 'cancel' while closing the sheet gives undefined,
 * so a refusal can be told from a dismissal.
 */
import { useContext } from 'react'
import { Platform, Text } from 'react-native'

import { AlertModalButton } from './AlertModalButton'
import { AlertModalFrame } from './AlertModalFrame'
import { ModalTitleId } from '../../../../ui-kit/overlay/ModalTitleId'
import type { OverlayBridge } from '../../../../ui-kit/overlay/OverlayBridge'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** Offers to turn notifications on. */
export function PermissionsAlertModal({ bridge }: { bridge: OverlayBridge<'enable' | 'cancel' | undefined> }) {
  return (
    <AlertModalFrame borderRadius={useTheme().rem(1)} bridge={bridge} onCancel={() => bridge.resolve(undefined)}>
      <Message />
      <AlertModalButton label={strings.enable} marginRem={0.5} onPress={() => bridge.resolve('enable')} />
      <AlertModalButton label={strings.cancel} marginRem={0.5} type="secondary" onPress={() => bridge.resolve('cancel')} />
    </AlertModalFrame>
  )
}

/**
 * A component of its own because `useContext` looks upwards from the component that calls it.
 * Called in `PermissionsAlertModal`, it would miss a value provided inside the frame.
 */
function Message() {
  const styles = getStyles(useTheme())
  return (
    <Text nativeID={useContext(ModalTitleId)} style={styles.message}>
      {Platform.OS === 'ios' ? strings.notifications_permissions_ios : strings.notifications_permissions_android}
    </Text>
  )
}

const getStyles = cacheStyles(({ fontFamily, rem, securityAlertModalText }) => ({
  message: { color: securityAlertModalText, fontFamily, fontSize: rem(1), margin: rem(0.5) },
}))
