import { StyleSheet, Text } from 'react-native'
import type { TextProps } from 'react-native'

import { textFit } from '../platform/textFit'

const { limitFit, useTextFit } = textFit

export interface ShrinkTextProps extends TextProps {
  /** Keeps the size, whatever the system's font size and the room. */
  disableFontScaling?: boolean
}

/** Text that shrinks to fit its lines: as many as it is written in, or as the caller says; 0 is no limit. */
export function ShrinkText({ children, disableFontScaling = false, minimumFontScale = 0.65, numberOfLines, style, ...rest }: ShrinkTextProps) {
  const lines = numberOfLines ?? (typeof children === 'string' ? children.split('\n').length : 1)
  const shrinks = !disableFontScaling && lines > 0
  const { fontSize = 14 } = StyleSheet.flatten(style) ?? {}
  const text = useTextFit(shrinks ? fontSize : 0, minimumFontScale)
  return (
    <Text
      ref={text}
      adjustsFontSizeToFit={shrinks}
      allowFontScaling={!disableFontScaling}
      numberOfLines={lines}
      style={style}
      {...limitFit(fontSize, minimumFontScale)}
      {...rest}
    >
      {children}
    </Text>
  )
}
