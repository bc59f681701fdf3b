import type { ReactNode } from 'react'

import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { OverlayToast as Toast } from '../../../ui-kit/overlay/OverlayToast'
import { scale } from '../../helpers/scaling'
import { THEME } from '../../theme/legacyStyles'

const toastUnit = scale(13)

interface Props {
  bridge: OverlayBridge
  children?: ReactNode
  message?: string
}

export const OverlayToast = (props: Props) => (
  <Toast
    {...props}
    backgroundColor={THEME.COLORS.GRAY_3}
    fontFamily={THEME.FONTS.DEFAULT}
    margin={[toastUnit, toastUnit, 4 * toastUnit, toastUnit]}
    maxWidth={32 * toastUnit}
    textColor={THEME.COLORS.BLACK}
    textSize={toastUnit}
  />
)
