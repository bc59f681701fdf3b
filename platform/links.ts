import { Linking } from 'react-native'

import type { Links } from './links.types'

let isTaken = false

export const links: Links = {
  async takeInitialUrl() {
    if (isTaken) return null
    isTaken = true
    return await Linking.getInitialURL()
  },
  watch(callback) {
    const subscription = Linking.addEventListener('url', ({ url }) => callback(url))
    return () => subscription.remove()
  },
  canOpen: (url) => Linking.canOpenURL(url),
  async open(url) {
    await Linking.openURL(url)
  },
  openSettings: () => Linking.openSettings(),
}
