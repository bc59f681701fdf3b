import { createStore, del, get, getMany, keys, set } from 'idb-keyval'

import type { TextStore } from './textStore.types'

const database = createStore('zelk', 'texts')

export const textStore: TextStore = {
  read: async (name) => (await get<string>(name, database)) ?? null,
  readMany: async (names) => (await getMany<string>(names, database)).map((text) => text ?? null),
  write: (name, text) => set(name, text, database),
  remove: (name) => del(name, database),
  list: async (prefix) => (await keys<string>(database)).filter((name) => name.startsWith(prefix)),
}
