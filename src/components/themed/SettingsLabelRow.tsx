import { Text } from 'react-native'

import { SettingsRow } from './SettingsRow'
import type { SettingsRowProps } from './SettingsRow'
import type { Theme } from '../../theme/Theme'
import { cacheStyles, withTheme } from '../../theme/themeContext'

interface Props extends SettingsRowProps {
  right?: string
  theme: Theme
}

export function SettingsLabelRowComponent({ right, theme, ...rest }: Props) {
  const styles = getStyles(theme)
  return <SettingsRow right={<Text style={[styles.text, rest.disabled && styles.disabled]}>{right}</Text>} {...rest} />
}

/** A row with a text at its right, such as the setting as it stands. */
export const SettingsLabelRow = withTheme(SettingsLabelRowComponent)

const getStyles = cacheStyles(({ deactivatedText, fontFaceDefault, rem, textLink }) => ({
  text: { color: textLink, flexShrink: 0, fontFamily: fontFaceDefault, fontSize: rem(1), marginHorizontal: rem(0.5) },
  disabled: { color: deactivatedText },
}))
