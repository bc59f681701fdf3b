import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import { ImageBackground, Keyboard, StyleSheet } from 'react-native'

import { TapArea } from './TapArea'
import { useTheme } from '../../theme/themeContext'
import type { Branding } from '../../types'

/** Fills a scene with the host's picture, or with the theme's colours. A tap beside the controls closes the keyboard. */
export function BackgroundImage({ branding, children }: { branding: Branding; children?: ReactNode }) {
  const { backgroundGradientLeft, backgroundGradientRight } = useTheme()
  const content = (
    <TapArea style={styles.fill} onPress={Keyboard.dismiss}>
      {children}
    </TapArea>
  )
  return branding.backgroundImage == null ? (
    <LinearGradient colors={[backgroundGradientLeft, backgroundGradientRight]} end={{ x: 1, y: 0 }} start={{ x: 0, y: 0 }} style={styles.fill}>
      {content}
    </LinearGradient>
  ) : (
    <ImageBackground source={branding.backgroundImage} style={styles.fill}>
      {content}
    </ImageBackground>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
