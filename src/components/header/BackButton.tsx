import Ionicons from '@expo/vector-icons/Ionicons'
import { Platform } from 'react-native'

import { HeaderButton } from './HeaderButton'
import { strings } from '../../locales/strings'
import { useTheme } from '../../theme/themeContext'

interface Props {
  /** Only holds the place of a button. */
  isEmpty?: boolean
  onPress?: () => void
}

export function BackButton({ isEmpty = false, onPress }: Props) {
  const { icon, rem } = useTheme()
  if (isEmpty) return <HeaderButton aria-hidden tabIndex={-1} onPress={onPress} />
  return (
    <HeaderButton aria-label={strings.title_back} onPress={onPress}>
      {Platform.OS === 'ios' ? (
        <Ionicons color={icon} name="chevron-back-outline" size={rem(1.5)} />
      ) : (
        <Ionicons color={icon} name="arrow-back" size={rem(1.25)} />
      )}
    </HeaderButton>
  )
}
