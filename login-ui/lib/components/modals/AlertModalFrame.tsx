/*
 * Frames the login alerts: a sheet in an overlay, a warning sign at its top edge, the children,
 * and a close arrow. The arrow and the overlay share `onCancel`, and nothing here resolves the
 * bridge, so the caller has to do it there.
 */
import FontAwesome from '@expo/vector-icons/FontAwesome'
import type { ReactNode } from 'react'
import { View } from 'react-native'

import type { OverlayBridge } from '../../../../ui-kit/overlay/OverlayBridge'
import { OverlayModal } from '../../../../ui-kit/overlay/OverlayModal'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'

interface Props {
  borderRadius: number
  /**
   * The frame yields no result, and `never` lets modals with different result types pass their
   * bridges.
   */
  bridge: OverlayBridge<never>
  children: ReactNode
  onCancel: () => void
}

/** A white sheet under a warning sign, for what the login UI has to say at the start. */
export function AlertModalFrame({ borderRadius, bridge, children, onCancel }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  return (
    <OverlayModal blur={theme.modalBlurType} borderRadius={borderRadius} bridge={bridge} padding={theme.rem(0.5)} onCancel={onCancel}>
      <View style={styles.circle}>
        <FontAwesome aria-hidden color={theme.primaryText} name="exclamation-triangle" size={theme.rem(2)} />
      </View>
      {children}
      <ModalCloseArrow onPress={onCancel} />
    </OverlayModal>
  )
}

/**
 * The radius is half of 3.5, which makes a circle. With the sheet's padding its top lies at 0.5 -
 * 2.25 = -1.75 rem, so half of it stands above the edge.
 */
const getStyles = cacheStyles(({ rem, securityAlertModalHeaderCircle }) => ({
  circle: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: securityAlertModalHeaderCircle,
    borderRadius: rem(1.75),
    height: rem(3.5),
    justifyContent: 'center',
    marginBottom: rem(0.5),
    marginTop: -rem(2.25),
    width: rem(3.5),
  },
}))
