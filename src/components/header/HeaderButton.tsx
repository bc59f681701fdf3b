import { Touchable } from '../../../ui-kit/Touchable'
import type { TouchableProps } from '../../../ui-kit/Touchable'
import { getHeaderHeight } from '../../helpers/scaling'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** As tall as the header, so that it is easy to hit. */
export const HeaderButton = ({ style, ...rest }: TouchableProps) => <Touchable style={[getStyles(useTheme()).button, style]} {...rest} />

const getStyles = cacheStyles(({ rem }) => ({
  button: { alignItems: 'center', height: getHeaderHeight(), justifyContent: 'center', minWidth: rem(3.25), paddingHorizontal: rem(1) },
}))
