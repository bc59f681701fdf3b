import type { ReactNode } from 'react'

import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { OverlayDropdown as Dropdown } from '../../../ui-kit/overlay/OverlayDropdown'
import { THEME } from '../../theme/legacyStyles'

interface Props {
  bridge: OverlayBridge
  children?: ReactNode
  backgroundColor?: string
  onPress?: () => void
  autoHideMs?: number
}

/** The app's dropdown, as tall as its content. */
export const OverlayDropdown = (props: Props) => <Dropdown {...props} borderRadius={THEME.rem(0.25)} maxHeight={null} maxWidth={THEME.rem(32)} />
