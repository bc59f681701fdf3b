import { get, set } from 'idb-keyval'

import type { Downloads } from './downloads.types'
import { openDatabase } from './openDatabase.web'

const database = openDatabase('zelk-downloads', 'files')

export const downloads: Downloads = {
  async find(name) {
    const file = await get<Blob>(name, database)
    return file == null ? undefined : URL.createObjectURL(file)
  },
  async fetch(url, name) {
    const response = await fetch(url)
    if (response.status !== 200) throw new Error('Failed to download')
    await set(name, await response.blob(), database)
  },
}
