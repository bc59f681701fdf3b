import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { RadioIcon } from './RadioIcon'
import { getMarginSpacingStyles, getPaddingSpacingStyles } from './spacing'
import type { SidesInput } from '../../../ui-kit/sides'
import { Touchable } from '../../../ui-kit/Touchable'
import { useTheme } from '../../theme/themeContext'

interface Props {
  value: boolean
  /** The icon stands after the children. */
  right?: boolean
  children?: ReactNode
  marginRem?: SidesInput
  paddingRem?: SidesInput
  'aria-label'?: string
  onPress?: () => void
}

export function Radio({ value, right = false, children, marginRem, paddingRem, ...rest }: Props) {
  const { rem, secondaryButton, underlayOpacity } = useTheme()
  return (
    <View style={[getMarginSpacingStyles(marginRem, rem), getPaddingSpacingStyles(paddingRem ?? 0.5, rem)]}>
      <Touchable
        aria-checked={value}
        pressedStyle={{ backgroundColor: secondaryButton, opacity: underlayOpacity }}
        role="radio"
        style={[styles.row, right && styles.reversed]}
        {...rest}
      >
        <RadioIcon value={value} />
        {children}
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  reversed: { flexDirection: 'row-reverse' },
})
