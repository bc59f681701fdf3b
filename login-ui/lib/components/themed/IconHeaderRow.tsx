/*
 * Lays out an icon at the left and the children in the rest of the row. The icon is made by a
 * function that gets the theme, so a caller can pick colours and sizes without reading the theme
 * itself. It stands inside a `Text`, from which nested text takes its size and colour.
 */
import type { ReactNode } from 'react'
import { Text, View } from 'react-native'

import type { Theme } from '../../theme/Theme'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  children?: ReactNode
  renderIcon: (theme: Theme) => ReactNode
}

/** A large icon beside a message. */
export function IconHeaderRow({ children, renderIcon }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  return (
    <View style={styles.row}>
      <Text style={styles.icon}>{renderIcon(theme)}</Text>
      <View style={styles.content}>{children}</View>
    </View>
  )
}

const getStyles = cacheStyles(({ primaryText, rem }) => ({
  row: { alignItems: 'center', flexDirection: 'row' },
  icon: { color: primaryText, fontSize: rem(2), margin: rem(0.5) },
  content: { flex: 1 },
}))
