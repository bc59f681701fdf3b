import { ActivityIndicator, View } from 'react-native'
import type { ActivityIndicatorProps } from 'react-native'

import { PLATFORM } from '../../helpers/scaling'
import { THEME } from '../../theme/legacyStyles'

interface Props {
  size?: ActivityIndicatorProps['size']
  indicatorStyles?: ActivityIndicatorProps['style']
}

/** Keeps fingers off a scene while it waits. */
export const FullScreenLoader = ({ indicatorStyles, size = 'large' }: Props) => (
  <View style={layer}>
    <ActivityIndicator color={THEME.COLORS.ACCENT_MINT} size={size} style={indicatorStyles} />
  </View>
)

const layer = {
  alignItems: 'center',
  backgroundColor: THEME.COLORS.OPACITY_GRAY_1,
  height: PLATFORM.deviceHeight,
  justifyContent: 'center',
  position: 'absolute',
  width: PLATFORM.deviceWidth,
  zIndex: 1000,
} as const
