import type { TextStore } from '../../platform/textStore.types'
import type { ZelkFileStore } from '../types/stores'

export const makeFileStore = (store: Pick<TextStore, 'read' | 'write'>): ZelkFileStore => ({
  async getText(path) {
    const text = await store.read(path)
    if (text == null) throw Object.assign(new Error(`No file ${path}`), { name: 'FileMissingError' })
    return text
  },
  setText: (path, text) => store.write(path, text),
})
