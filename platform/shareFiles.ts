import { File, Paths } from 'expo-file-system'
import { Platform } from 'react-native'
import Share from 'react-native-share'

import type { FileToShare, ShareFiles } from './shareFiles.types'

const isAndroid = Platform.OS === 'android'

function write({ contents, fileName }: FileToShare): string {
  const file = new File(isAndroid ? Paths.cache : Paths.document, fileName)
  file.write(contents)
  return file.uri
}

export const shareFiles: ShareFiles = async (title, files) => {
  // Android's sheet takes one file
  const taken = isAndroid ? files.slice(0, 1) : files
  const urls = taken.map(write)
  const [{ fileName, mimeType }] = taken
  const contents = isAndroid ? { message: '', url: urls[0], filename: fileName, type: mimeType } : { urls }
  await Share.open({ title, subject: title, failOnCancel: false, ...contents }).catch((error: unknown) => console.log(`Share error: ${String(error)}`))
}
