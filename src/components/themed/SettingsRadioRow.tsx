import Ionicons from '@expo/vector-icons/Ionicons'

import { getQuietIconColor } from './getQuietIconColor'
import { SettingsRow } from './SettingsRow'
import type { SettingsRowProps } from './SettingsRow'
import { useTheme } from '../../theme/themeContext'

export function SettingsRadioRow({ value, ...rest }: SettingsRowProps & { value: boolean }) {
  const theme = useTheme()
  const { iconTappable, rem } = theme
  const icon = (
    <Ionicons
      aria-hidden
      color={rest.disabled ? getQuietIconColor(theme) : iconTappable}
      name={value ? 'radio-button-on' : 'radio-button-off'}
      size={rem(1.25)}
      style={{ marginHorizontal: rem(0.5) }}
    />
  )
  return <SettingsRow aria-checked={value} right={icon} role="radio" {...rest} />
}
