import { Paths } from 'expo-file-system'
import { Platform } from 'react-native'

/** The folder of the web pages that come with the app. A browser build has none. */
export const shippedPages: string | undefined = Platform.OS === 'android' ? 'file:///android_asset/plugins' : `${Paths.bundle.uri.replace(/\/$/, '')}/plugins`
