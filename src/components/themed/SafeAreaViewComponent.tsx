import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { Gradient } from './Gradient'
import { THEME } from '../../theme/legacyStyles'

/** The frame of the older scenes, with the header's colours behind its top. */
export const SafeAreaViewComponent = ({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) => (
  <SafeAreaView style={[style, styles.area]}>
    <Gradient style={styles.gradient} />
    {children}
  </SafeAreaView>
)

const styles = StyleSheet.create({
  area: { flex: 1 },
  gradient: { height: THEME.HEADER, left: 0, position: 'absolute', right: 0, top: 0, zIndex: -1000 },
})
