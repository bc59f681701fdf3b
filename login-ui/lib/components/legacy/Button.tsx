import { ActivityIndicator, Text } from 'react-native'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'

import { Touchable } from '../../../../ui-kit/Touchable'
import { COLORS } from '../../theme/legacyConstants'

interface Props {
  label: string
  upStyle: StyleProp<ViewStyle>
  upTextStyle: StyleProp<TextStyle>
  /** Laid over the others while pressed. */
  downStyle: StyleProp<ViewStyle>
  downTextStyle: StyleProp<TextStyle>
  /** Shows a spinner and takes no presses. */
  isThinking?: boolean
  testID?: string
  onPress: () => void
}

/** The button of the older scenes. */
export const Button = ({ label, upStyle, upTextStyle, downStyle, downTextStyle, isThinking = false, testID, onPress }: Props) => (
  <Touchable aria-busy={isThinking} aria-label={label} disabled={isThinking} pressedStyle={downStyle} style={upStyle} testID={testID} onPress={onPress}>
    {({ pressed }) => (isThinking ? <ActivityIndicator color={COLORS.ACCENT_MINT} /> : <Text style={[upTextStyle, pressed && downTextStyle]}>{label}</Text>)}
  </Touchable>
)
