import type { ReactNode } from 'react'

import type { OverlayBridge } from '../../../../ui-kit/overlay/OverlayBridge'
import { OverlayModal } from '../../../../ui-kit/overlay/OverlayModal'
import { fixSides, mapSides } from '../../../../ui-kit/sides'
import type { SidesInput } from '../../../../ui-kit/sides'
import { useTheme } from '../../theme/themeContext'

interface Props {
  bridge: OverlayBridge<never>
  children?: ReactNode
  label?: string
  /** A tap beside the modal, the back button or a clear of the host. */
  onCancel: () => void
  /** For a clear alone. */
  onClear?: () => void
  paddingRem?: SidesInput
}

export function ThemedModal({ paddingRem, ...props }: Props) {
  const { modal, modalBlurType, rem } = useTheme()
  return <OverlayModal {...props} backgroundColor={modal} blur={modalBlurType} borderRadius={rem(1)} padding={mapSides(fixSides(paddingRem, 1), rem)} />
}
