import { Asset } from 'expo-asset'

const files = {
  'Quicksand-Regular': require('@expo-google-fonts/quicksand/400Regular/Quicksand_400Regular.ttf'),
  'Quicksand-Medium': require('@expo-google-fonts/quicksand/500Medium/Quicksand_500Medium.ttf'),
  'Quicksand-Bold': require('@expo-google-fonts/quicksand/700Bold/Quicksand_700Bold.ttf'),
  'SF-UI-Text-Regular': require('@expo-google-fonts/source-sans-3/400Regular/SourceSans3_400Regular.ttf'),
  'SourceSansPro-Black': require('@expo-google-fonts/source-sans-3/900Black/SourceSans3_900Black.ttf'),
  'SourceSansPro-Bold': require('@expo-google-fonts/source-sans-3/700Bold/SourceSans3_700Bold.ttf'),
}
// None of them has the sign of bitcoin, and neither have older systems: drawn for this app.
// They would show a box until it is there: a gap looks better.
const bitcoinSign = require('./bitcoinSign.ttf')

/** A text is drawn at once and changes its face when the file is there; a face that no text uses is never fetched. */
export function loadFonts(): void {
  const style = document.createElement('style')
  const addFace = (name: string, file: number, display: string, range = 'U+0-10FFFF') => {
    style.textContent += `@font-face { font-family: '${name}'; src: url('${Asset.fromModule(file).uri}'); font-display: ${display}; unicode-range: ${range} }\n`
  }
  for (const [name, file] of Object.entries(files)) {
    addFace(name, file, 'swap')
    addFace(name, bitcoinSign, 'block', 'U+20BF')
  }
  document.head.append(style)
}
