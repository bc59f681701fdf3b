import { openBrowserAsync } from 'expo-web-browser'
import { Platform } from 'react-native'

import type { InAppBrowser } from './inAppBrowser.types'

const safariView: InAppBrowser = {
  async show(url) {
    await openBrowserAsync(url)
  },
}

/** Only iOS has one: elsewhere pages open in the user's browser. */
export const inAppBrowser = Platform.OS === 'ios' ? safariView : undefined
