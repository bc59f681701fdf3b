/*
 * Draws a back chevron in the styles of its caller. The label is visible text on iOS alone, so it
 * is also set as the accessible name, which the button would otherwise lack on other platforms.
 */
import Feather from '@expo/vector-icons/Feather'
import { Platform, Text } from 'react-native'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'

import { Touchable } from '../../../../ui-kit/Touchable'

interface Props {
  label: string
  styles: { backButton: StyleProp<ViewStyle>; backIconStyle: StyleProp<TextStyle>; sideText: StyleProp<TextStyle> }
  testID?: string
  onPress: () => void
}

export const HeaderBackButton = ({ label, styles, testID, onPress }: Props) => (
  <Touchable aria-label={label} style={styles.backButton} testID={testID} onPress={onPress}>
    <Feather aria-hidden name="chevron-left" style={styles.backIconStyle} />
    {Platform.OS === 'ios' ? <Text style={styles.sideText}>{label}</Text> : null}
  </Touchable>
)
