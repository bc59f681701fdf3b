import type { ReactNode } from 'react'

import { getMarginSpacingStyles, getPaddingSpacingStyles } from './spacing'
import { ZelkText } from './ZelkText'
import type { SidesInput } from '../../../ui-kit/sides'
import { Touchable } from '../../../ui-kit/Touchable'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  label?: string
  children?: ReactNode
  color?: 'danger' | 'default' | 'success'
  marginRem?: SidesInput
  paddingRem?: SidesInput
  'aria-label'?: string
  onPress?: () => void
}

/** A coloured block that shares its row with others like it, behind a swiped row. */
export function SquareButton({ label, children, color, marginRem, paddingRem, ...rest }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const spacing = [getMarginSpacingStyles(marginRem, theme.rem), getPaddingSpacingStyles(paddingRem ?? 0.5, theme.rem)]
  return (
    <Touchable style={[styles.button, color != null && styles[color], spacing]} {...rest}>
      {label == null ? null : <ZelkText style={styles.label}>{label}</ZelkText>}
      {children}
    </Touchable>
  )
}

const getStyles = cacheStyles((theme) => ({
  button: { alignItems: 'center', flex: 1, height: '100%', justifyContent: 'center' },
  danger: { backgroundColor: theme.sliderTabSend },
  default: { backgroundColor: theme.sliderTabMore },
  success: { backgroundColor: theme.sliderTabRequest },
  label: { fontFamily: theme.fontFaceMedium, marginHorizontal: theme.rem(0.5), marginVertical: theme.rem(0.25) },
}))
