import * as Clipboard from 'expo-clipboard'
import { Platform } from 'react-native'

export const clipboard = {
  /** Phones tell this without asking the user first. A browser may ask at each look, by a box that takes the keys: there, nobody looks before the user pastes. */
  hasText: async () => Platform.OS === 'web' || (await Clipboard.hasStringAsync()),
  getText: () => Clipboard.getStringAsync(),
  setText: async (text: string) => {
    await Clipboard.setStringAsync(text)
  },
}
