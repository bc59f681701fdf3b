import type { ReadCodes } from './barcodes.types'

export const readCodes: ReadCodes = async (uri) => {
  const { Camera } = await import('expo-camera')
  return (await Camera.scanFromURLAsync(uri, ['qr'])).map(({ data }) => data)
}
