import type { ReactNode } from 'react'

import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { OverlayModal as Modal } from '../../../ui-kit/overlay/OverlayModal'
import { scale } from '../../helpers/scaling'
import { THEME } from '../../theme/legacyStyles'

interface Insets {
  top: number
  right: number
  bottom: number
  left: number
}

interface Props {
  bridge: OverlayBridge<never>
  center?: boolean
  children?: ReactNode | ((insets: Insets) => ReactNode)
  onCancel: () => void
}

/** The white frame of the app's older modals. */
export const OverlayModal = ({ children, ...props }: Props) => (
  <Modal {...props} backgroundColor={THEME.COLORS.WHITE} blur="dark" borderRadius={scale(16)} margin={[THEME.rem(2), 0, 0]}>
    {typeof children === 'function' ? children({ top: 0, right: 0, bottom: 50, left: 0 }) : children}
  </Modal>
)
