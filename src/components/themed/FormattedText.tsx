import { memo, useState } from 'react'
import type { Ref } from 'react'
import { StyleSheet, Text } from 'react-native'
import type { TextProps } from 'react-native'

import { getObjectDiff } from '../../helpers/getObjectDiff'
import { scale } from '../../helpers/scaling'
import { THEME } from '../../theme/legacyStyles'

interface Props extends TextProps {
  ref?: Ref<Text>
  isBold?: boolean
  fontSize?: number
}

function PlainFormattedText({ children, fontSize, isBold = false, style, ...rest }: Props) {
  const [firstStyle] = useState([isBold ? styles.bold : styles.default, style])
  return (
    <Text {...rest} allowFontScaling={false} style={[firstStyle, { fontSize: scale(fontSize || 14) }, style]}>
      {children}
    </Text>
  )
}

const compared = new Set(['style', 'children'])

/** The text of older scenes. Its font is settled when it is made. */
export const FormattedText = memo(PlainFormattedText, (before, after) => getObjectDiff(before, after, compared) === '')

const styles = StyleSheet.create({
  default: { fontFamily: THEME.FONTS.DEFAULT },
  bold: { fontFamily: THEME.FONTS.BOLD },
})
