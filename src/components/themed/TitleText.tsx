import { textLift } from './textLift'
import { ShrinkText } from '../../../ui-kit/ShrinkText'
import type { ShrinkTextProps } from '../../../ui-kit/ShrinkText'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** A title on one line. */
export function TitleText({ style, ...rest }: Omit<ShrinkTextProps, 'disableFontScaling'>) {
  const styles = getStyles(useTheme())
  return <ShrinkText numberOfLines={1} style={[styles.text, style, textLift]} {...rest} />
}

const getStyles = cacheStyles((theme) => ({
  text: { color: theme.primaryText, fontFamily: theme.fontFaceMedium, fontSize: theme.rem(1), includeFontPadding: false },
}))
