import { loadAsync } from 'expo-font'

/** app.json builds the fonts in; iOS knows these two only by another name. */
export function loadFonts(): void {
  loadAsync({
    'SourceSansPro-Black': require('@expo-google-fonts/source-sans-3/900Black/SourceSans3_900Black.ttf'),
    'SourceSansPro-Bold': require('@expo-google-fonts/source-sans-3/700Bold/SourceSans3_700Bold.ttf'),
  }).catch((error) => console.error(String(error)))
}
