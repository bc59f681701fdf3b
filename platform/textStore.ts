import { Directory, File, Paths } from 'expo-file-system'

import type { TextStore } from './textStore.types'

const root = new Directory(Paths.document, 'store')
// One flat folder: a name may hold any character, a file name may not.
const fileName = (name: string) => encodeURIComponent(name).replace(/\*/g, '%2A')
const fileOf = (name: string) => new File(root, `${fileName(name)}.txt`)

const read = async (name: string) => {
  const file = fileOf(name)
  if (!file.exists) return null
  try {
    return await file.text()
  } catch {
    // iOS refuses a text with a damaged letter, but whoever reads it must see it to put it aside.
    return new TextDecoder().decode(await file.bytes())
  }
}

export const textStore: TextStore = {
  read,
  readMany: (names) => Promise.all(names.map(read)),
  async write(name, text) {
    if (!root.exists) root.create({ intermediates: true, idempotent: true })
    // Written beside, then moved over: a crash never leaves half a file.
    const beside = new File(root, `${fileName(name)}.tmp`)
    beside.write(text)
    await beside.move(fileOf(name), { overwrite: true })
  },
  async remove(name) {
    const file = fileOf(name)
    if (file.exists) file.delete()
  },
  async list(prefix) {
    if (!root.exists) return []
    return root
      .list()
      .map((entry) => entry.name)
      .filter((name) => name.endsWith('.txt'))
      .map((name) => decodeURIComponent(name.slice(0, -'.txt'.length)))
      .filter((name) => name.startsWith(prefix))
  },
}
