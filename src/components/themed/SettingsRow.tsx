import type { ReactNode } from 'react'
import { ActivityIndicator, Text } from 'react-native'

import { showError } from './showError'
import { Touchable } from '../../../ui-kit/Touchable'
import type { TouchableProps } from '../../../ui-kit/Touchable'
import { usePendingPress } from '../../../ui-kit/usePendingPress'
import type { PressHandler } from '../../../ui-kit/usePendingPress'
import { cacheStyles, useTheme } from '../../theme/themeContext'

export interface SettingsRowProps {
  label?: string
  /** Stands before the label. */
  children?: ReactNode
  /** Only changes colours: a tap on a locked row may offer to unlock it. */
  disabled?: boolean
  onPress?: PressHandler
}

interface Props extends SettingsRowProps, Pick<TouchableProps, 'role' | 'aria-checked'> {
  right?: ReactNode
}

/** The row on which all rows of settings are built; a pending press shows a spinner in place of what stands at its right. */
export function SettingsRow({ label = '', children, disabled = false, right, onPress, ...rest }: Props) {
  const styles = getStyles(useTheme())
  const [pending, handlePress] = usePendingPress(onPress, showError)
  return (
    <Touchable aria-busy={pending} pressedStyle={styles.pressed} style={styles.row} onPress={handlePress} {...rest}>
      {children}
      <Text style={[styles.label, disabled && styles.disabled]}>{label}</Text>
      {pending ? <ActivityIndicator color={styles.spinner.color} style={styles.spinner} /> : right}
    </Touchable>
  )
}

const getStyles = cacheStyles((theme) => {
  const { rem } = theme
  return {
    row: {
      alignItems: 'center',
      backgroundColor: theme.settingsRowBackground,
      flexDirection: 'row',
      marginBottom: rem(0.0625),
      minHeight: rem(3),
      padding: rem(0.5),
    },
    pressed: { backgroundColor: theme.settingsRowPressed },
    label: {
      color: theme.primaryText,
      flexGrow: 1,
      flexShrink: 1,
      fontFamily: theme.fontFaceDefault,
      fontSize: rem(1),
      minWidth: 0,
      paddingHorizontal: rem(0.5),
      textAlign: 'left',
    },
    disabled: { color: theme.deactivatedText },
    spinner: { color: theme.iconTappable, height: rem(1.5), marginHorizontal: rem(0.5) },
  }
})
