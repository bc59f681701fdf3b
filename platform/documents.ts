import { File, Paths } from 'expo-file-system'

import type { Documents } from './documents.types'

const fileOf = (name: string) => new File(Paths.document, name)

export const documents: Documents = {
  path: Paths.document.uri,
  exists: async (name) => fileOf(name).exists,
  getSize: async (name) => fileOf(name).size,
  read: (name) => fileOf(name).text(),
  write: async (name, text) => fileOf(name).write(text),
  append: async (name, text) => fileOf(name).write(text, { append: true }),
  move: (from, to) => fileOf(from).move(fileOf(to), { overwrite: true }),
  remove: async (name) => fileOf(name).delete(),
}
