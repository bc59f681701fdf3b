import type { ReactNode } from 'react'
import { Text, View } from 'react-native'

import type { Theme } from '../../theme/Theme'
import { cacheStyles, withTheme } from '../../theme/themeContext'

interface Props {
  icon?: ReactNode
  label: string
  theme: Theme
}

export function SettingsHeaderRowComponent({ icon, label, theme }: Props) {
  const styles = getStyles(theme)
  return (
    <View style={styles.row}>
      {icon == null ? null : <View style={styles.icon}>{icon}</View>}
      <Text role="heading" style={styles.label}>
        {label}
      </Text>
    </View>
  )
}

/** The header of a section of settings. */
export const SettingsHeaderRow = withTheme(SettingsHeaderRowComponent)

const getStyles = cacheStyles(({ fontFaceMedium, primaryText, rem, settingsRowHeaderBackground }) => ({
  row: { alignItems: 'center', backgroundColor: settingsRowHeaderBackground, flexDirection: 'row', minHeight: rem(2.75), padding: rem(1) },
  icon: { paddingRight: rem(0.75) },
  label: { color: primaryText, flexGrow: 1, flexShrink: 1, fontFamily: fontFaceMedium, fontSize: rem(1), minWidth: 0, textAlign: 'left' },
}))
