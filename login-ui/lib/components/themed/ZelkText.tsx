/*
 * Gives the kit's `ShrinkText` the theme's default font, primary colour and a size of 1 rem. A
 * caller's style comes later in the list and overrides these.
 */
import { ShrinkText } from '../../../../ui-kit/ShrinkText'
import type { ShrinkTextProps } from '../../../../ui-kit/ShrinkText'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** The text of the themed scenes. */
export const ZelkText = ({ style, ...rest }: ShrinkTextProps) => <ShrinkText style={[getStyles(useTheme()).text, style]} {...rest} />

const getStyles = cacheStyles(({ fontFaceDefault, primaryText, rem }) => ({
  text: { color: primaryText, fontFamily: fontFaceDefault, fontSize: rem(1) },
}))
