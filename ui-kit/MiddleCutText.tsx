import { Text } from 'react-native'
import type { TextProps } from 'react-native'

import { textFit } from '../platform/textFit'

const { useMiddleCut } = textFit

export interface MiddleCutTextProps extends Omit<TextProps, 'children'> {
  children?: string
}

/** A text that, when too long for its lines, is cut in its middle: names differ at both ends. */
export const MiddleCutText = ({ numberOfLines = 1, ...rest }: MiddleCutTextProps) => (
  <Text ref={useMiddleCut()} ellipsizeMode="middle" numberOfLines={numberOfLines} {...rest} />
)
