import { File, Paths } from 'expo-file-system'
import { Platform } from 'react-native'

/** Where a web page lies that comes with the app. tools/withPartnerPages.js puts it there. */
export const findShippedPage = (folder: string): string | undefined =>
  Platform.OS === 'android' ? `file:///android_asset/plugins/${folder}/index.html` : new File(Paths.bundle, 'plugins', folder, 'index.html').uri
