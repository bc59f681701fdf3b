import { ActivityIndicator, StyleSheet } from 'react-native'

import { SceneWrapper } from './SceneWrapper'
import { THEME } from '../../theme/legacyStyles'

export const LoadingScene = () => (
  <SceneWrapper background="header" hasHeader={false}>
    <ActivityIndicator color={THEME.COLORS.ACCENT_MINT} size="large" style={styles.spinner} />
  </SceneWrapper>
)

const styles = StyleSheet.create({
  spinner: { flex: 1 },
})
