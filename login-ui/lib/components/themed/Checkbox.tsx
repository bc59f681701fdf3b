/*
 * Draws a themed checkbox that keeps no state. It shows `value` and passes the opposite to
 * `onChange`, so the mark changes only when the caller renders it with the new value. This differs
 * from the checkbox of the older scenes, which flips by itself.
 */
import Feather from '@expo/vector-icons/Feather'
import { View } from 'react-native'
import type { StyleProp, TextProps, TextStyle } from 'react-native'

import { ZelkText } from './ZelkText'
import { remToMargin } from '../../../../ui-kit/sides'
import type { SidesInput } from '../../../../ui-kit/sides'
import { Touchable } from '../../../../ui-kit/Touchable'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props extends Pick<TextProps, 'ellipsizeMode' | 'numberOfLines'> {
  children: string
  value: boolean
  disabled?: boolean
  marginRem?: SidesInput
  textStyle?: StyleProp<TextStyle>
  onChange: (value: boolean) => void
}

/**
 * In React Native a `numberOfLines` of 0 sets no limit, so the label wraps by default.
 */
export function Checkbox({ children, value, disabled = false, ellipsizeMode, marginRem, numberOfLines = 0, textStyle, onChange }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  return (
    <Touchable
      aria-checked={value}
      disabled={disabled}
      pressedStyle={null}
      role="checkbox"
      style={[styles.row, remToMargin(marginRem, 0.5, theme.rem)]}
      onPress={() => onChange(!value)}
    >
      {value ? <Feather aria-hidden color={theme.iconTappable} name="check" size={theme.rem(1.1)} /> : <View style={styles.circle} />}
      <ZelkText ellipsizeMode={ellipsizeMode} numberOfLines={numberOfLines} style={[styles.label, textStyle]}>
        {children}
      </ZelkText>
    </Touchable>
  )
}

/**
 * The empty circle is 1.1 rem wide like the check icon, so the label stays in place when the mark
 * changes. Its radius is half of that.
 */
const getStyles = cacheStyles(({ icon, rem }) => ({
  row: { alignItems: 'center', flexDirection: 'row' },
  circle: { borderColor: icon, borderRadius: rem(0.55), borderWidth: 1, height: rem(1.1), width: rem(1.1) },
  label: { flex: 1, marginLeft: rem(1) },
}))
