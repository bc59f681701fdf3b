import { File, FileMode, Paths } from 'expo-file-system'

import type { Documents } from './documents.types'

const fileOf = (name: string) => new File(Paths.document, name)

export const documents: Documents = {
  path: Paths.document.uri,
  exists: async (name) => fileOf(name).exists,
  getSize: async (name) => fileOf(name).size,
  read: (name) => fileOf(name).text(),
  write: async (name, text) => fileOf(name).write(text),
  async append(name, text) {
    // on a full iPhone, the file's own way to append may end the app: it raises what Swift can't catch
    const end = fileOf(name).open(FileMode.Append)
    try {
      end.writeBytes(new TextEncoder().encode(text))
    } finally {
      end.close()
    }
  },
  move: (from, to) => fileOf(from).move(fileOf(to), { overwrite: true }),
  remove: async (name) => fileOf(name).delete(),
}
