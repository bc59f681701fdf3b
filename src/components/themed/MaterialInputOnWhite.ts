import type { TextStyle, ViewStyle } from 'react-native'

import { PLATFORM } from '../../helpers/scaling'
import { THEME } from '../../theme/legacyStyles'

const containerStyle: ViewStyle = { height: 60, position: 'relative', width: PLATFORM.deviceWidth / 1.52 }
const titleTextStyle: TextStyle = {}

/** Size and colours of a `FormField` on white. */
export const MaterialInputOnWhite = {
  containerStyle,
  baseColor: THEME.COLORS.PRIMARY,
  tintColor: THEME.COLORS.SECONDARY,
  errorColor: THEME.COLORS.ACCENT_RED,
  textColor: THEME.COLORS.BLACK,
  titleTextStyle,
}
