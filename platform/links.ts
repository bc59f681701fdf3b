import { Linking } from 'react-native'

/** Links into the app, and out of it. */
export const links = {
  getInitialUrl: () => Linking.getInitialURL(),
  watch(callback: (url: string) => void) {
    const subscription = Linking.addEventListener('url', ({ url }) => callback(url))
    return () => subscription.remove()
  },
  canOpen: (url: string) => Linking.canOpenURL(url),
  open: async (url: string) => {
    await Linking.openURL(url)
  },
  openSettings: () => Linking.openSettings(),
}
