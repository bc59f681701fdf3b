import { createStore } from 'idb-keyval'
import type { UseStore } from 'idb-keyval'

const startAgain = () => location.reload()

/** A browser may refuse its storage by throwing at once. That fails the read or write, not the module that begins it. */
export function openDatabase(name: string, table: string): UseStore {
  const database = createStore(name, table)
  return async (mode, use) =>
    await database(mode, (store) => {
      // Safari takes the storage from a page that is long in the background, and gives it back only to a new one.
      // Others close it when the disk is full, and open it again.
      if (navigator.vendor.startsWith('Apple')) store.transaction.db.addEventListener('close', startAgain)
      return use(store)
    })
}
