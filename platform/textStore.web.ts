import { del, get, getMany, promisifyRequest, set } from 'idb-keyval'

import { openDatabase } from './openDatabase.web'
import type { TextStore } from './textStore.types'

function openStore(databaseName: string): TextStore {
  const database = openDatabase(databaseName, 'texts')
  const store: TextStore = {
    read: async (name) => (await get<string>(name, database)) ?? null,
    readMany: async (names) => (await getMany<string>(names, database)).map((text) => text ?? null),
    write: (name, text) => set(name, text, database),
    remove: (name) => del(name, database),
    async list(prefix) {
      const range = IDBKeyRange.bound(prefix, `${prefix}\uffff`)
      return (await database('readonly', (store) => promisifyRequest(store.getAllKeys(range)))) as string[]
    },
  }
  // It opens while the wallet core, which reads first, still loads. A browser that refuses tells the core again.
  store.read('').catch(() => {})
  return store
}

/** In builds for development and tests, "?device=2" in the address makes the tab another device. */
const device = __DEV__ || process.env.EXPO_PUBLIC_SERVERS === '/servers' ? new URLSearchParams(globalThis.location?.search).get('device') : null

export const sharedTextStore = openStore('zelk')
export const textStore = device == null ? sharedTextStore : openStore(`zelk ${device}`)
