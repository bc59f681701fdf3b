import { ActivityIndicator } from 'react-native'

import { BackgroundImage } from './BackgroundImage'
import { COLORS } from '../../theme/legacyConstants'
import type { Branding } from '../../types'

export const LoadingScene = ({ branding }: { branding: Branding }) => (
  <BackgroundImage branding={branding}>
    <ActivityIndicator color={COLORS.ACCENT_MINT} size="large" style={{ flex: 1 }} />
  </BackgroundImage>
)
