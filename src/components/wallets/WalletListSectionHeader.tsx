/*
 * Sets a section's title in small type on the theme's modal colour and gives the row the heading
 * role, so screen readers announce it as one.
 */
import { View } from 'react-native'

import { cacheStyles, useTheme } from '../../theme/themeContext'
import { ZelkText } from '../themed/ZelkText'

export function WalletListSectionHeader({ title }: { title: string }) {
  const styles = getStyles(useTheme())
  return (
    <View role="heading" style={styles.row}>
      <ZelkText style={styles.title}>{title}</ZelkText>
    </View>
  )
}

/**
 * Sizes are in rem, so they follow the theme's scale.
 */
const getStyles = cacheStyles(({ modal, rem }) => ({
  row: { backgroundColor: modal, paddingVertical: rem(0.25) },
  title: { fontSize: rem(0.75) },
}))
