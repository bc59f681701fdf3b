import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { getMarginSpacingStyles } from './spacing'
import type { SidesInput } from '../../../ui-kit/sides'
import { useTheme } from '../../theme/themeContext'

interface Props {
  label: ReactNode
  value: ReactNode
  marginRem?: SidesInput
}

/** One line: what it is at the left, how much at the right. */
export function DataRow({ label, value, marginRem = 0 }: Props) {
  const { rem } = useTheme()
  return (
    <View style={[styles.row, getMarginSpacingStyles(marginRem, rem)]}>
      <View style={[styles.row, styles.label]}>{label}</View>
      <View style={[styles.value, { marginLeft: rem(0.5) }]}>{value}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row' },
  label: { flex: 1 },
  value: { alignItems: 'flex-end' },
})
