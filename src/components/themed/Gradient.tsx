import { LinearGradient } from 'expo-linear-gradient'
import { memo } from 'react'
import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

import { useTheme } from '../../theme/themeContext'

interface Props {
  children?: ReactNode
  reverse?: boolean
  style?: StyleProp<ViewStyle>
}

export const Gradient = memo(function Gradient({ children, reverse = false, style }: Props) {
  const { backgroundGradientLeft: left, backgroundGradientRight: right } = useTheme()
  return (
    <LinearGradient colors={reverse ? [right, left] : [left, right]} end={{ x: 1, y: 0 }} start={{ x: 0, y: 0 }} style={style}>
      {children}
    </LinearGradient>
  )
})
