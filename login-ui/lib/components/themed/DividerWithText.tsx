/*
 * Draws a row of two thin lines with a word between them, "or" by the strings file unless the
 * caller gives another `label`. Both lines have `flex: 1`, so they share the width that the word
 * leaves and the word stays in the middle.
 */
import { Text, View } from 'react-native'

import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** A rule with a word in its middle. */
export function DividerWithText({ label = strings.or }: { label?: string }) {
  const styles = getStyles(useTheme())
  return (
    <View style={styles.row}>
      <View style={styles.rule} />
      <Text style={styles.label}>{label}</Text>
      <View style={styles.rule} />
    </View>
  )
}

const getStyles = cacheStyles(({ fontFamily, rem, secondaryText }) => ({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center', margin: rem(0.5) },
  rule: { borderBottomColor: secondaryText, borderBottomWidth: 1, flex: 1, height: 1 },
  label: { color: secondaryText, fontFamily, fontSize: rem(1), marginHorizontal: rem(0.5), paddingBottom: 4 },
}))
