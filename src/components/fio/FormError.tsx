import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

import type { ShrinkTextProps } from '../../../ui-kit/ShrinkText'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { Fontello } from '../themed/Fontello'
import { ZelkText } from '../themed/ZelkText'

interface Props extends Omit<ShrinkTextProps, 'children' | 'style'> {
  isVisible: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** What is wrong with a name. */
export function FormError({ isVisible, style, children, ...rest }: Props) {
  const styles = getStyles(useTheme())
  if (!isVisible) return null
  return (
    <View role="alert" style={[styles.box, style]}>
      <Fontello aria-hidden name="help_idea" style={styles.icon} />
      <ZelkText numberOfLines={0} {...rest} style={styles.text}>
        {children}
      </ZelkText>
    </View>
  )
}

const getStyles = cacheStyles(({ dangerText, rem, thinLineWidth }) => ({
  box: {
    alignItems: 'center',
    borderColor: dangerText,
    borderRadius: rem(0.25),
    borderWidth: thinLineWidth,
    flexDirection: 'row',
    margin: rem(1),
    padding: rem(0.75),
  },
  icon: { color: dangerText, fontSize: rem(1.1), marginRight: rem(0.5) },
  text: { color: dangerText, flexShrink: 1 },
}))
