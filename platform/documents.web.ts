import { promisifyRequest } from 'idb-keyval'

import type { Documents } from './documents.types'
import { openDatabase } from './openDatabase.web'

// A file is an entry under its name, and one record for each piece that was appended: a long log never has to be written again.
interface Entry {
  id: string
  pieces: number
  size: number
}

const database = openDatabase('zelk-documents', 'files')

const findEntry = (store: IDBObjectStore, name: string): Promise<Entry | undefined> => promisifyRequest(store.get(name))
const piecesOf = ({ id }: Entry) => IDBKeyRange.bound([id], [id, []])

async function remove(store: IDBObjectStore, name: string) {
  const entry = await findEntry(store, name)
  if (entry == null) return
  store.delete(piecesOf(entry))
  store.delete(name)
}

async function append(store: IDBObjectStore, name: string, text: string) {
  const { id, pieces, size } = (await findEntry(store, name)) ?? { id: `${Date.now()}-${Math.random()}`, pieces: 0, size: 0 }
  store.put(text, [id, pieces])
  store.put({ id, pieces: pieces + 1, size: size + new TextEncoder().encode(text).length }, name)
}

const change = (steps: (store: IDBObjectStore) => Promise<void>) =>
  database('readwrite', async (store) => {
    await steps(store)
    await promisifyRequest(store.transaction)
  })

export const documents: Documents = {
  path: 'indexeddb:zelk-documents',
  exists: (name) => database('readonly', async (store) => (await findEntry(store, name)) != null),
  getSize: (name) => database('readonly', async (store) => (await findEntry(store, name))?.size ?? 0),
  read: (name) =>
    database('readonly', async (store) => {
      const entry = await findEntry(store, name)
      if (entry == null) throw new Error(`No file ${name}`)
      return (await promisifyRequest<string[]>(store.getAll(piecesOf(entry)))).join('')
    }),
  write: (name, text) =>
    change(async (store) => {
      await remove(store, name)
      await append(store, name, text)
    }),
  append: (name, text) => change((store) => append(store, name, text)),
  move: (from, to) =>
    change(async (store) => {
      const entry = await findEntry(store, from)
      if (entry == null) throw new Error(`No file ${from}`)
      await remove(store, to)
      store.delete(from)
      store.put(entry, to)
    }),
  remove: (name) => change((store) => remove(store, name)),
}
