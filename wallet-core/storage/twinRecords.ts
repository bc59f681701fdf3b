import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

import { keepDamaged } from './keepDamaged'
import type { TextStore } from '../../platform/textStore.types'

const checksum = (text: string) => bytesToHex(sha256(utf8ToBytes(text)))

/** Records without which nobody gets in: each is kept twice, with a checksum. */
export function twinRecords(store: TextStore) {
  async function readOne<T>(name: string): Promise<T | null> {
    const text = await store.read(name)
    if (text == null) return null
    const json = text.slice(64)
    if (text.slice(0, 64) === checksum(json)) return JSON.parse(json)
    await keepDamaged(store, name, text)
    return null
  }
  return {
    read: async <T>(name: string): Promise<T | null> => (await readOne<T>(name)) ?? (await readOne<T>(`${name}.twin`)),
    async write(name: string, value: unknown) {
      const json = JSON.stringify(value)
      await store.write(name, checksum(json) + json)
      await store.write(`${name}.twin`, checksum(json) + json).catch(() => {}) // the record itself stands
    },
    async remove(name: string) {
      await store.remove(`${name}.twin`)
      await store.remove(name)
    },
  }
}
