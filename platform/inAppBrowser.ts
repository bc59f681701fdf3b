import { dismissBrowser, openBrowserAsync } from 'expo-web-browser'
import { Platform } from 'react-native'

import type { InAppBrowser } from './inAppBrowser.types'

const safariView: InAppBrowser = {
  async show(url) {
    await openBrowserAsync(url)
  },
  async close() {
    await dismissBrowser().catch(() => {}) // it fails where none is open
  },
}

/** Only iOS has one: elsewhere pages open in the user's browser. */
export const inAppBrowser = Platform.OS === 'ios' ? safariView : undefined
