/** Lets the user choose a photo; nothing when they don't. */
export async function pickPhoto(): Promise<string | undefined> {
  const { launchImageLibraryAsync } = await import('expo-image-picker')
  const { assets } = await launchImageLibraryAsync({ mediaTypes: 'images' })
  return assets?.[0]?.uri
}
