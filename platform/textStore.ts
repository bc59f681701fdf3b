import { Directory, File, Paths } from 'expo-file-system'

import type { TextStore } from './textStore.types'

const root = new Directory(Paths.document, 'store')
// A name may hold any character, a file name may not.
const encode = (name: string) => encodeURIComponent(name).replace(/\*/g, '%2A')

function openFolder(folder: Directory): Directory {
  if (!folder.exists) folder.create({ intermediates: true, idempotent: true })
  return folder
}

let areOldTextsSorted = false
/** The first versions kept all texts in one folder. */
function sortOldTexts() {
  if (!areOldTextsSorted && root.exists)
    for (const entry of root.list()) {
      const [kind, rest] = entry.name.split('%2F')
      if (rest != null) entry.moveSync(new File(openFolder(new Directory(root, kind)), entry.name), { overwrite: true })
    }
  areOldTextsSorted = true
}

/** Each kind has a folder, or listing one would mean to look at all. The name's first piece tells the kind. */
function folderOf(name: string): Directory {
  sortOldTexts()
  return name.includes('/') ? new Directory(root, encode(name.split('/')[0])) : root
}

/** Where a text lies, and where a new one waits, whole, while the system deletes the old one. */
const placesOf = (name: string) => ['txt', 'new'].map((ending) => new File(folderOf(name), `${encode(name)}.${ending}`))
const find = (name: string) => placesOf(name).find((file) => file.exists)

const read = async (name: string) => {
  const file = find(name)
  if (file == null) return null
  try {
    return await file.text()
  } catch {
    // iOS refuses a text with a damaged letter, but whoever reads it must see it to put it aside.
    return new TextDecoder().decode(await (find(name) ?? file).bytes())
  }
}

const listFolder = (folder: Directory): string[] =>
  folder.list().flatMap((entry) => {
    if (entry instanceof Directory) return listFolder(entry)
    return /\.(txt|new)$/.test(entry.name) ? [decodeURIComponent(entry.name.slice(0, -'.txt'.length))] : []
  })

export const textStore: TextStore = {
  read,
  readMany: (names) => Promise.all(names.map(read)),
  async write(name, text) {
    const folder = openFolder(folderOf(name))
    const move = (from: File, to: File) => new File(from).moveSync(to, { overwrite: true })
    const [place, next] = placesOf(name)
    // The app ended before this text reached its place: it must not go before there is another.
    if (next.exists && !place.exists) move(next, place)
    const unfinished = new File(folder, `${encode(name)}.tmp`)
    unfinished.write(text)
    try {
      move(unfinished, next)
      move(next, place)
    } catch (error) {
      // The system may report a failure of what it has done.
      if ((await read(name)) !== text) throw error
    }
  },
  async remove(name) {
    for (const file of placesOf(name).reverse()) if (file.exists) file.delete()
  },
  async list(prefix) {
    const folder = folderOf(prefix)
    return folder.exists ? [...new Set(listFolder(folder))].filter((name) => name.startsWith(prefix)) : []
  },
}

/** What several devices have in common. A phone is but one. */
export const sharedTextStore = textStore
