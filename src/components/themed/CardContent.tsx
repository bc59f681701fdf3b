/*
 * Lays out an optional picture and, beside it, two DataRows: title and value above, their smaller
 * secondary texts below. The upper pair may be strings, which get this layout's styles, or ready
 * nodes, which bring their own.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'

import { DataRow } from './DataRow'
import { getPaddingSpacingStyles } from './spacing'
import { ZelkText } from './ZelkText'
import type { SidesInput } from '../../../ui-kit/sides'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  image?: ReactNode
  title: ReactNode
  value: ReactNode
  subTitle: string
  subValue: string
  paddingRem?: SidesInput
}

/** Two lines beside a picture: a name and an amount, then what tells more of both. */
export function CardContent({ image, title, value, subTitle, subValue, paddingRem = 0 }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  // React Native throws on a bare string outside a Text, so strings are wrapped here. Anything
  // else passes through untouched, and the style given with it has no effect.
  const asText = (content: ReactNode, style: object) => (typeof content === 'string' ? <ZelkText style={style}>{content}</ZelkText> : content)
  return (
    <View style={[styles.card, getPaddingSpacingStyles(paddingRem, theme.rem)]}>
      {image}
      <View style={styles.lines}>
        <DataRow label={asText(title, styles.title)} value={asText(value, styles.value)} />
        <DataRow label={<ZelkText style={[styles.small, styles.subTitle]}>{subTitle}</ZelkText>} value={<ZelkText style={styles.small}>{subValue}</ZelkText>} />
      </View>
    </View>
  )
}

/**
 * The `flex: 1` on card and lines makes the texts take the width the picture leaves.
 */
const getStyles = cacheStyles(({ fontFaceMedium, rem, secondaryText }) => ({
  card: { alignItems: 'center', flex: 1, flexDirection: 'row' },
  lines: { flex: 1 },
  title: { fontFamily: fontFaceMedium, fontWeight: '600' },
  value: { fontWeight: '600', textAlign: 'right' },
  small: { color: secondaryText, fontSize: rem(0.75) },
  subTitle: { flex: 1 },
}))
