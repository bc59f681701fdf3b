import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { COLORS } from '../../theme/legacyConstants'

/** The frame of scenes with a `Header`, whose colours it draws behind the status bar. */
export const GradientSafeAreaView = ({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) => (
  <SafeAreaView style={[style, styles.area]}>
    <LinearGradient colors={COLORS.GRADIENT} end={{ x: 1, y: 0 }} start={{ x: 0, y: 0 }} style={styles.strip} />
    {children}
  </SafeAreaView>
)

const styles = StyleSheet.create({
  area: { flex: 1 },
  strip: { height: 50, left: 0, position: 'absolute', right: 0, top: 0, zIndex: -1000 },
})
