import { textLift } from './textLift'
import { ShrinkText } from '../../../ui-kit/ShrinkText'
import type { ShrinkTextProps } from '../../../ui-kit/ShrinkText'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** The app's text. */
export function ZelkText({ style, ...rest }: ShrinkTextProps) {
  const styles = getStyles(useTheme())
  return <ShrinkText style={[styles.text, style, textLift]} {...rest} />
}

const getStyles = cacheStyles((theme) => ({
  text: { color: theme.primaryText, fontFamily: theme.fontFaceDefault, fontSize: theme.rem(1), includeFontPadding: false },
}))
