import * as SplashScreen from 'expo-splash-screen'

import type { Splash } from './splash.types'

SplashScreen.preventAutoHideAsync().catch(() => {})

export const splash: Splash = {
  async hide({ delay, duration }) {
    SplashScreen.setOptions({ duration, fade: true })
    await new Promise((resolve) => setTimeout(resolve, delay))
    await SplashScreen.hideAsync()
  },
}
