import AntDesign from '@expo/vector-icons/AntDesign'
import Ionicons from '@expo/vector-icons/Ionicons'
import type { ComponentProps } from 'react'

import { getQuietIconColor } from './getQuietIconColor'
import { SettingsRow } from './SettingsRow'
import type { SettingsRowProps } from './SettingsRow'
import { useTheme } from '../../theme/themeContext'

type Glyph = ComponentProps<typeof AntDesign>['name']

interface Props extends SettingsRowProps {
  action?: 'navigate' | 'add' | 'delete' | Glyph
}

const glyphs: { [action: string]: Glyph } = { add: 'plus', delete: 'close' }

/** A row that leads on, or does what its icon shows. */
export function SettingsTappableRow({ action = 'navigate', ...rest }: Props) {
  const theme = useTheme()
  const { iconTappable, rem } = theme
  const look = { color: rest.disabled ? getQuietIconColor(theme) : iconTappable, size: rem(1), style: { marginHorizontal: rem(0.5) } }
  const icon =
    action === 'navigate' ? (
      <Ionicons aria-hidden name="chevron-forward" {...look} />
    ) : (
      <AntDesign aria-hidden name={glyphs[action] ?? (action as Glyph)} {...look} />
    )
  return <SettingsRow right={icon} {...rest} />
}
