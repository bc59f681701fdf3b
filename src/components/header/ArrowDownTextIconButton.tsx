import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ReactNode } from 'react'

import { Touchable } from '../../../ui-kit/Touchable'
import { useTheme } from '../../theme/themeContext'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  title: ReactNode
  iconColor?: string
  iconSize?: number
  onPress: () => void
}

export function ArrowDownTextIconButton({ title, iconColor, iconSize, onPress }: Props) {
  const { icon, rem } = useTheme()
  return (
    <Touchable style={{ alignItems: 'center', flexDirection: 'row' }} onPress={onPress}>
      {typeof title === 'string' ? <ZelkText style={{ flexShrink: 1 }}>{title}</ZelkText> : title}
      <MaterialIcons aria-hidden color={iconColor ?? icon} name="keyboard-arrow-down" size={iconSize ?? rem(1.5)} />
    </Touchable>
  )
}
