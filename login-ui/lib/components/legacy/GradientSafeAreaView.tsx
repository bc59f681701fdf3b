import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { COLORS } from '../../theme/legacyConstants'

const statusBarHeight = 50 // at most

/** The frame of the older scenes. The host keeps them clear of the status bar, behind which they draw the colours of their `Header`. */
export const GradientSafeAreaView = ({ children, hasHeader }: { children?: ReactNode; hasHeader: boolean }) => (
  <SafeAreaView edges={['left', 'right', 'bottom']} style={styles.area}>
    {hasHeader ? <LinearGradient colors={COLORS.GRADIENT} end={{ x: 1, y: 0 }} start={{ x: 0, y: 0 }} style={styles.strip} /> : null}
    {children}
  </SafeAreaView>
)

const styles = StyleSheet.create({
  area: { flex: 1 },
  strip: { height: statusBarHeight, left: 0, position: 'absolute', right: 0, top: -statusBarHeight },
})
