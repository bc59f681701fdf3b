import type { ReactNode } from 'react'
import { View } from 'react-native'

import { cacheStyles, useTheme } from '../../theme/themeContext'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  title?: string
  lowerCased?: boolean
  children?: ReactNode
}

/** A rule across the scene with a title in its gap. */
export function LineTextDivider({ title, lowerCased = false, children }: Props) {
  const styles = getStyles(useTheme())
  return (
    <View style={styles.row}>
      <View style={styles.line} />
      {title == null ? null : <ZelkText style={styles.title}>{lowerCased ? title.toLowerCase() : title}</ZelkText>}
      {children}
      <View style={styles.line} />
    </View>
  )
}

const getStyles = cacheStyles(({ lineDivider, rem, secondaryText, thinLineWidth }) => ({
  row: { alignItems: 'center', flexDirection: 'row', marginVertical: rem(0.5), width: '100%' },
  line: { borderBottomColor: lineDivider, borderBottomWidth: thinLineWidth, flex: 1 },
  title: { color: secondaryText, paddingHorizontal: rem(0.5) },
}))
