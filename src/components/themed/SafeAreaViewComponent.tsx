import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context'

import { Gradient } from './Gradient'
import { getHeaderHeight } from '../../helpers/scaling'

/** The frame of the older scenes, with the header's colours behind its top. */
export function SafeAreaViewComponent({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) {
  const { top } = useSafeAreaInsets()
  return (
    <SafeAreaView style={[style, styles.area]}>
      <Gradient style={[styles.gradient, { height: top + getHeaderHeight() }]} />
      {children}
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  gradient: { left: 0, position: 'absolute', right: 0, top: 0, zIndex: -1000 },
})
