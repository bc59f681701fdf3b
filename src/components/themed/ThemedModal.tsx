import type { ReactNode } from 'react'
import type { ViewStyle } from 'react-native'

import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { OverlayModal } from '../../../ui-kit/overlay/OverlayModal'
import { fixSides, mapSides } from '../../../ui-kit/sides'
import type { SidesInput } from '../../../ui-kit/sides'
import { useTheme } from '../../theme/themeContext'

interface Props {
  bridge: OverlayBridge<never>
  children?: ReactNode
  /** A tap beside the modal, the back button or, without `onClear`, a clear of the host. */
  onCancel: () => void
  onClear?: () => void
  /** Takes the full height of the screen, whatever the content. */
  fill?: boolean
  flexDirection?: ViewStyle['flexDirection']
  /** The size of an icon that straddles the top edge. */
  iconRem?: number
  justifyContent?: ViewStyle['justifyContent']
  label?: string
  paddingRem?: SidesInput
}

export function ThemedModal({ iconRem = 0, paddingRem, ...props }: Props) {
  const { rem, isDark, modal } = useTheme()
  const [top, right, bottom, left] = fixSides(paddingRem ?? 1, 0)
  return (
    <OverlayModal
      {...props}
      backgroundColor={modal}
      blur={isDark ? 'light' : 'dark'}
      borderRadius={rem(1)}
      margin={[rem(iconRem / 2), 0, 0]}
      padding={mapSides([top + iconRem / 2, right, bottom, left], rem)}
    />
  )
}
