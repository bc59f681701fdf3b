import type { SealedFiles } from './SealedFiles'
import type { ZelkDataStore, ZelkFileStore } from '../../core-shim/types/stores'

const missing = (what: string) => Object.assign(new Error(`Missing file: ${what}`), { name: 'FileMissingError' })

async function getText(files: Pick<SealedFiles, 'read'>, path: string) {
  const text = await files.read(path)
  if (text == null) throw missing(path)
  return text
}

export const makeFileStore = (files: Pick<SealedFiles, 'read' | 'write'>): ZelkFileStore => ({
  getText: (path) => getText(files, path),
  setText: (path, text) => files.write(path, text),
})

export function makeDataStore(files: SealedFiles): ZelkDataStore {
  const nameOf = (storeId: string, itemId: string) => `${encodeURIComponent(storeId)}/${encodeURIComponent(itemId)}`
  const list = async () => (await files.list()).map((name) => name.split('/').map(decodeURIComponent))
  return {
    listStoreIds: async () => [...new Set((await list()).map(([storeId]) => storeId))],
    listItemIds: async (wanted) => (await list()).filter(([storeId]) => storeId === wanted).map(([, itemId]) => itemId),
    getItem: (storeId, itemId) => getText(files, nameOf(storeId, itemId)),
    setItem: (storeId, itemId, text) => files.write(nameOf(storeId, itemId), text),
  }
}
