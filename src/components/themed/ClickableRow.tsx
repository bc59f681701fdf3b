/*
 * Wraps the content of a list row in a Touchable and adds what lists vary: height, underline,
 * gradient, spacing and the look while pressed. The press handlers and the long-press label reach
 * the Touchable through the remaining props. The pressed state comes back through the render
 * function, which uses it to decide whether the gradient is drawn.
 */
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'

import { Gradient } from './Gradient'
import { remToMargin, remToPadding } from '../../../ui-kit/sides'
import type { SidesInput } from '../../../ui-kit/sides'
import { Touchable } from '../../../ui-kit/Touchable'
import type { TouchableProps } from '../../../ui-kit/Touchable'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props extends Pick<TouchableProps, 'longPressLabel' | 'onLongPress'> {
  children?: ReactNode
  /** Shows a colour while touched; otherwise the row dims. */
  highlight?: boolean
  /**
   * Drawn before the children and so beneath them. With `highlight` it goes while the row is
   * pressed, as it would be painted over the highlight colour.
   */
  gradient?: boolean
  underline?: boolean
  /**
   * Lets the content set the height; otherwise the row is 4.25 rem high whatever it holds.
   */
  autoHeight?: boolean
  marginRem?: SidesInput
  paddingRem?: SidesInput
  onPress?: () => void
}

/** The frame of a list's row. */
export function ClickableRow(props: Props) {
  const { children, highlight = false, gradient = false, underline = false, autoHeight = false, marginRem, paddingRem, ...rest } = props
  const theme = useTheme()
  const styles = getStyles(theme)
  // Without `paddingRem` the row has no padding above and below and 1 rem at the sides. The
  // spacing stands last in the style list, so it wins over the styles before it.
  const spacing = {
    ...remToMargin(marginRem, 0, theme.rem),
    ...remToPadding(paddingRem ?? [0, 1], 0, theme.rem),
  }
  return (
    <Touchable
      pressedStyle={highlight ? styles.highlight : undefined}
      style={[styles.row, !autoHeight && styles.fixed, underline && styles.underline, spacing]}
      {...rest}
    >
      {({ pressed }) => (
        <>
          {gradient && !(highlight && pressed) ? <Gradient style={styles.gradient} /> : null}
          {children}
        </>
      )}
    </Touchable>
  )
}

const getStyles = cacheStyles(({ backgroundGradientLeft, lineDivider, rem, thinLineWidth }) => ({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  fixed: { height: rem(4.25) },
  underline: { borderBottomColor: lineDivider, borderBottomWidth: thinLineWidth },
  // It goes while the row is touched: a touch that began on it would never end.
  gradient: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  highlight: { backgroundColor: backgroundGradientLeft },
}))
