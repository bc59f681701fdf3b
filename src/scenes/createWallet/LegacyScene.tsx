import type { ReactNode } from 'react'
import { ScrollView, StyleSheet } from 'react-native'

import { SafeAreaViewComponent } from '../../components/themed/SafeAreaViewComponent'
import { getHeaderHeight, scale } from '../../helpers/scaling'
import { THEME } from '../../theme/legacyStyles'

/** A light page below the header, in the older look. */
export const LegacyScene = ({ children }: { children: ReactNode }) => (
  <SafeAreaViewComponent style={styles.page}>
    <ScrollView contentContainerStyle={styles.column} keyboardShouldPersistTaps="handled" style={styles.scroll}>
      {children}
    </ScrollView>
  </SafeAreaViewComponent>
)

const styles = StyleSheet.create({
  page: { backgroundColor: THEME.COLORS.GRAY_4 },
  scroll: { marginTop: getHeaderHeight() },
  column: { alignItems: 'stretch', gap: scale(20), padding: scale(20) },
})
