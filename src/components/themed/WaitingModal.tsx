import { ActivityIndicator } from 'react-native'

import { ModalCloseArrow } from './ModalCloseArrow'
import { ModalTitle } from './ModalTitle'
import { ThemedModal } from './ThemedModal'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { strings } from '../../locales/strings'
import { useTheme } from '../../theme/themeContext'

/** Covers the app while something is looked up. Whoever asked for it closes the modal in the end, or the user, who then gives up. */
export function WaitingModal({ bridge, onCancel }: { bridge: OverlayBridge; onCancel: () => void }) {
  const { iconTappable, rem } = useTheme()
  return (
    <ThemedModal bridge={bridge} onCancel={onCancel}>
      <ModalTitle center>{strings.loading}</ModalTitle>
      <ActivityIndicator color={iconTappable} size="large" style={{ margin: rem(1) }} />
      <ModalCloseArrow onPress={onCancel} />
    </ThemedModal>
  )
}
