import { Linking } from 'react-native'

import type { Links } from './links.types'

/** A link stands behind the "#" of the app's address, which no server sees. The address bar forgets it at once, and with it a reload. */
function takeUrl(): string | null {
  const url = location.hash.slice(1)
  if (url === '') return null
  history.replaceState(history.state, '', location.pathname + location.search)
  return url
}

let initialUrl = takeUrl()
let handler: ((url: string) => void) | undefined

window.addEventListener('hashchange', () => {
  const url = takeUrl()
  if (url == null) return
  if (handler == null) initialUrl = url
  else handler(url)
})

export const links: Links = {
  async takeInitialUrl() {
    const url = initialUrl
    initialUrl = null
    return url
  },
  expectInitialUrl() {},
  watch(callback) {
    handler = callback
    return () => {
      if (handler === callback) handler = undefined
    }
  },
  canOpen: async () => true,
  async open(url) {
    await Linking.openURL(url)
  },
  // a page can't open its own
  openSettings: async () => {},
}
