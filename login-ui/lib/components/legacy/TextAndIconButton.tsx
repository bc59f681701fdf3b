/*
 * Draws a pressable title with an icon after it in the tree. It has no styles of its own, so the
 * caller's `style` decides how the nested views are arranged.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'

import { MiddleCutText } from '../../../../ui-kit/MiddleCutText'
import { Touchable } from '../../../../ui-kit/Touchable'

interface Props {
  title: string
  icon: ReactNode
  /**
   * Both a missing value and 0 give one line, so 0 cannot be used to lift the limit.
   */
  numberOfLines?: number
  style: { text: StyleProp<TextStyle> } & Record<'container' | 'centeredContent' | 'inner' | 'textContainer' | 'iconContainer', StyleProp<ViewStyle>>
  testID?: string
  onPress: () => void
}

export const TextAndIconButton = ({ title, icon, numberOfLines, style, testID, onPress }: Props) => (
  <Touchable style={style.container} testID={testID} onPress={onPress}>
    <View style={style.centeredContent}>
      <View style={style.inner}>
        <View style={style.textContainer}>
          <MiddleCutText numberOfLines={numberOfLines || 1} style={style.text}>
            {`${title} `}
          </MiddleCutText>
        </View>
        <View style={style.iconContainer}>{icon}</View>
      </View>
    </View>
  </Touchable>
)
