import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

interface Props {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  onPress: () => void
}

/** Feels the taps that no control on it takes. It is nothing to a keyboard or a screen reader. */
export const TapArea = ({ children, style, onPress }: Props) => (
  <View style={style} onResponderRelease={onPress} onStartShouldSetResponder={() => true}>
    {children}
  </View>
)
