import { Linking } from 'react-native'

import type { Links } from './links.types'

let isTaken = false

export const links: Links = {
  async takeInitialUrl() {
    if (isTaken) return null
    isTaken = true
    return await Linking.getInitialURL()
  },
  expectInitialUrl() {
    isTaken = false
  },
  watch(callback) {
    const subscription = Linking.addEventListener('url', ({ url }) => callback(url))
    return () => subscription.remove()
  },
  canOpen: (url) => Linking.canOpenURL(url).catch(() => false), // iOS fails for schemes that the app doesn't name
  async open(url) {
    // the system's own error quotes the whole address, and no log may hold a query
    await Linking.openURL(url).catch(() => {
      throw new Error(`No app opens ${url.replace(/[?#][^]*/, '')}`)
    })
  },
  openSettings: () => Linking.openSettings(),
}
