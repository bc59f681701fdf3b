import { createStore } from 'idb-keyval'
import type { UseStore } from 'idb-keyval'

/** A browser may refuse its storage by throwing at once. That fails the read or write, not the module that begins it. */
export function openDatabase(name: string, table: string): UseStore {
  const database = createStore(name, table)
  return async (mode, use) => await database(mode, use)
}
