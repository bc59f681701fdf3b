/*
 * Frames its children with the theme's border, by default with 1 rem of padding and side margins
 * of 1 rem.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'

import { getMarginSpacingStyles, getPaddingSpacingStyles } from './spacing'
import type { SidesInput } from '../../../ui-kit/sides'
import { useTheme } from '../../theme/themeContext'

interface Props {
  children?: ReactNode
  marginRem?: SidesInput
  paddingRem?: SidesInput
  warning?: boolean
}

/** A frame around a block, in the warning colour if need be. */
export function Card({ children, marginRem, paddingRem, warning = false }: Props) {
  const theme = useTheme()
  const frame = {
    borderColor: warning ? theme.warningIcon : theme.cardBorderColor,
    borderRadius: theme.cardBorderRadius,
    borderWidth: theme.cardBorder,
  }
  // The full width sits on an outer view because margins add to a box's width: on the frame
  // itself, 100% plus the margins would overflow the parent.
  return (
    <View style={{ width: '100%' }}>
      <View style={[frame, getMarginSpacingStyles(marginRem ?? [0, 1], theme.rem), getPaddingSpacingStyles(paddingRem ?? 1, theme.rem)]}>{children}</View>
    </View>
  )
}
