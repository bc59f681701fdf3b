import { ActivityIndicator } from 'react-native'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'

import { ShrinkText } from '../../../../ui-kit/ShrinkText'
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
  /** The label shrinks to fit them; without them it wraps. */
  numberOfLines?: number
  testID?: string
  onPress: () => void
}

/** The button of the older scenes. */
export const Button = ({ label, upStyle, upTextStyle, downStyle, downTextStyle, isThinking = false, numberOfLines = 0, testID, onPress }: Props) => (
  <Touchable
    aria-busy={isThinking}
    aria-label={isThinking ? label : undefined}
    disabled={isThinking}
    pressedStyle={downStyle}
    style={upStyle}
    testID={testID}
    onPress={onPress}
  >
    {({ pressed }) =>
      isThinking ? (
        <ActivityIndicator color={COLORS.ACCENT_MINT} />
      ) : (
        <ShrinkText minimumFontScale={0.5} numberOfLines={numberOfLines} style={[upTextStyle, pressed && downTextStyle]}>
          {label}
        </ShrinkText>
      )
    }
  </Touchable>
)
