import { loadMenu } from '../ui-kit/loadModule'

/** Lets the user choose a photo; nothing when they don't. */
export async function pickPhoto(): Promise<string | undefined> {
  const { launchImageLibraryAsync } = await loadMenu(() => import('expo-image-picker'))
  const { assets } = await launchImageLibraryAsync({ mediaTypes: 'images' })
  return assets?.[0]?.uri
}
