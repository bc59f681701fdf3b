import { Asset } from 'expo-asset'

const files = {
  'Quicksand-Regular': require('@expo-google-fonts/quicksand/400Regular/Quicksand_400Regular.ttf'),
  'Quicksand-Medium': require('@expo-google-fonts/quicksand/500Medium/Quicksand_500Medium.ttf'),
  'Quicksand-Bold': require('@expo-google-fonts/quicksand/700Bold/Quicksand_700Bold.ttf'),
  'SF-UI-Text-Regular': require('@expo-google-fonts/source-sans-3/400Regular/SourceSans3_400Regular.ttf'),
  'SourceSansPro-Black': require('@expo-google-fonts/source-sans-3/900Black/SourceSans3_900Black.ttf'),
  'SourceSansPro-Bold': require('@expo-google-fonts/source-sans-3/700Bold/SourceSans3_700Bold.ttf'),
}

/** A text is drawn at once and changes its face when the file is there; a face that no text uses is never fetched. */
export function loadFonts(): void {
  const style = document.createElement('style')
  for (const [name, file] of Object.entries(files)) {
    style.textContent += `@font-face { font-family: '${name}'; src: url('${Asset.fromModule(file).uri}'); font-display: swap }\n`
  }
  document.head.append(style)
}
