import { File, Paths } from 'expo-file-system'
import { Platform } from 'react-native'

import type { Downloads } from './downloads.types'

const fileOf = (name: string) => new File(Platform.OS === 'ios' ? Paths.document : Paths.cache, name)

export const downloads: Downloads = {
  async find(name) {
    const file = fileOf(name)
    return file.exists ? file.uri : undefined
  },
  async fetch(url, name) {
    const loaded = await File.downloadFileAsync(url, fileOf(`${name}.part`), { idempotent: true })
    await loaded.move(fileOf(name), { overwrite: true })
  },
}
