import { Text } from 'react-native'
import type { TextProps } from 'react-native'

import { scale } from '../../helpers/scaling'

/** Its size follows the window, not the system's font size. */
export const ScaledText = ({ fontSize, style, ...rest }: TextProps & { fontSize?: number }) => (
  <Text allowFontScaling={false} style={[style, { fontSize: scale(fontSize || 14) }]} {...rest} />
)
