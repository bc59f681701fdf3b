import Ionicons from '@expo/vector-icons/Ionicons'

import { useTheme } from '../../theme/themeContext'

export function RadioIcon({ value }: { value: boolean }) {
  const { icon, iconTappable, rem } = useTheme()
  return <Ionicons aria-hidden color={value ? iconTappable : icon} name={value ? 'radio-button-on' : 'radio-button-off'} size={rem(1.25)} />
}
