/*
 * Draws a pressable row with an optional label and an icon at its end, a chevron unless the caller
 * renders another. The label takes the free width and so pushes the icon to the right edge.
 * `marginRem` is applied as padding of the touchable, 0.5 rem by default, which is why the space
 * around the text reacts to presses.
 */
import Feather from '@expo/vector-icons/Feather'
import type { ReactNode } from 'react'
import { Text } from 'react-native'

import { remToPadding } from '../../../../ui-kit/sides'
import type { SidesInput } from '../../../../ui-kit/sides'
import { Touchable } from '../../../../ui-kit/Touchable'
import type { Theme } from '../../theme/Theme'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  label?: string
  /** The space around the text, which takes presses too. */
  marginRem?: SidesInput
  renderIcon?: (theme: Theme) => ReactNode
  onPress?: () => void
}

const renderChevron = ({ rem }: Theme) => <Feather aria-hidden name="chevron-right" size={rem(1)} />

export function LinkRow({ label, marginRem, renderIcon = renderChevron, onPress }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  return (
    <Touchable style={[styles.row, remToPadding(marginRem, 0.5, theme.rem)]} onPress={onPress}>
      {label == null ? null : <Text style={styles.label}>{label}</Text>}
      <Text style={styles.icon}>{renderIcon(theme)}</Text>
    </Touchable>
  )
}

const getStyles = cacheStyles(({ fontFamily, primaryButton, rem }) => ({
  row: { alignItems: 'center', flexDirection: 'row' },
  label: { color: primaryButton, flex: 1, fontFamily, fontSize: rem(1) },
  icon: { color: primaryButton, fontSize: rem(1), marginLeft: rem(1) },
}))
