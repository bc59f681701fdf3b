import * as Clipboard from 'expo-clipboard'
import { Platform } from 'react-native'

export const clipboard = {
  /** Phones tell this without asking the user first. */
  hasText: async () => (Platform.OS === 'web' ? (await Clipboard.getStringAsync()) !== '' : await Clipboard.hasStringAsync()),
  getText: () => Clipboard.getStringAsync(),
  setText: async (text: string) => {
    await Clipboard.setStringAsync(text)
  },
}
