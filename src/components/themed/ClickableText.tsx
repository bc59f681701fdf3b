/*
 * Gives PendingButton the look of a secondary button and turns the rem-based spacing into styles.
 * The label, icon, spinner flag, disabled flag and press handler pass on untouched, so the pending
 * state is kept there and not here. Children are handed over as `after`.
 */
import type { ReactElement, ReactNode } from 'react'
import type { ViewStyle } from 'react-native'

import { PendingButton } from '../../../ui-kit/PendingButton'
import { remToMargin, remToPadding } from '../../../ui-kit/sides'
import type { SidesInput } from '../../../ui-kit/sides'
import type { PressHandler } from '../../../ui-kit/usePendingPress'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  label?: string | null
  icon?: ReactElement
  children?: ReactNode
  disabled?: boolean
  spinner?: boolean
  /**
   * The default `auto` leaves the alignment to the parent's `alignItems`.
   */
  alignSelf?: ViewStyle['alignSelf']
  marginRem?: SidesInput
  paddingRem?: SidesInput
  /** Shows its own failures: a rejection only ends the spinner. */
  onPress?: PressHandler
}

/** A button that is only a text, with an icon before it if wanted. */
export function ClickableText({ children, alignSelf = 'auto', marginRem, paddingRem, ...rest }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const spacing = {
    ...remToMargin(marginRem, 0, theme.rem),
    ...remToPadding(paddingRem, 0.5, theme.rem),
  }
  // Props has no `style`, so spreading the rest last can't replace the look set here.
  return (
    <PendingButton
      after={children}
      labelLines={0}
      labelStyle={styles.label}
      spinnerStyle={styles.spinner}
      style={[styles.button, { alignSelf }, spacing]}
      {...rest}
    />
  )
}

/**
 * A short label still gets a button 9 rem wide. One line of label takes 3 rem in height: 2 of line
 * height and 0.5 of margin above and below.
 */
const getStyles = cacheStyles((theme) => ({
  button: { backgroundColor: theme.secondaryButton, minWidth: theme.rem(9) },
  label: {
    color: theme.secondaryButtonText,
    fontFamily: theme.fontFaceBold,
    fontSize: theme.rem(1),
    lineHeight: theme.rem(2),
    margin: theme.rem(0.5),
    textAlign: 'center',
  },
  spinner: { height: theme.rem(2), marginHorizontal: theme.rem(0.5) },
}))
