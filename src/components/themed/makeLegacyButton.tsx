import type { ReactNode } from 'react'
import { View } from 'react-native'

import { rawStyles, styles } from './legacyButtonStyles'
import { MiddleCutText } from '../../../ui-kit/MiddleCutText'
import type { MiddleCutTextProps } from '../../../ui-kit/MiddleCutText'
import { Touchable } from '../../../ui-kit/Touchable'
import type { TouchableProps } from '../../../ui-kit/Touchable'

interface Props extends Omit<TouchableProps, 'children' | 'pressedStyle'> {
  children?: ReactNode
}

/** A button of the older scenes, with its `Text` for the label. */
export function makeLegacyButton(kind: 'primary' | 'secondary' | 'tertiary') {
  const pressedStyle = { backgroundColor: rawStyles[`${kind}ButtonUnderlay`].color }

  const Button = ({ children, style, ...rest }: Props) => (
    <Touchable pressedStyle={pressedStyle} style={[styles.button, styles[`${kind}Button`], style]} {...rest}>
      <View style={{ maxWidth: '100%' }}>{children}</View>
    </Touchable>
  )
  const Label = ({ style, ...rest }: MiddleCutTextProps) => <MiddleCutText style={[styles.buttonText, styles[`${kind}ButtonText`], style]} {...rest} />
  return Object.assign(Button, { Text: Label })
}
