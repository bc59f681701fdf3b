import * as Clipboard from 'expo-clipboard'

export const clipboard = {
  getText: () => Clipboard.getStringAsync(),
  setText: async (text: string) => {
    await Clipboard.setStringAsync(text)
  },
}
