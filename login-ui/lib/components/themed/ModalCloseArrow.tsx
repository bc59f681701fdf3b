/*
 * Draws a down arrow that calls `onPress`, for closing a modal. The glyph is hidden from screen
 * readers, so the touchable carries the spoken name. The colour and size come from the theme, like
 * the space above the arrow.
 */
import AntDesign from '@expo/vector-icons/AntDesign'

import { Touchable } from '../../../../ui-kit/Touchable'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

export function ModalCloseArrow({ onPress }: { onPress: () => void }) {
  const theme = useTheme()
  return (
    <Touchable aria-label={strings.back} style={getStyles(theme).arrow} onPress={onPress}>
      <AntDesign aria-hidden color={theme.iconTappable} name="down" size={theme.rem(1.25)} />
    </Touchable>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  arrow: { alignItems: 'center', justifyContent: 'center', paddingTop: rem(1) },
}))
