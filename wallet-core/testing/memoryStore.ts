import type { TextStore } from '../../platform/textStore.types'

/** Texts in memory. `beforeWrite` may delay or fail a write, or never let it happen. */
export function memoryStore(texts = new Map<string, string>(), beforeWrite: (name: string) => Promise<void> | void = () => {}): TextStore {
  const read = async (name: string) => texts.get(name) ?? null
  return {
    read,
    readMany: (names) => Promise.all(names.map(read)),
    async write(name, text) {
      await beforeWrite(name)
      texts.set(name, text)
    },
    async remove(name) {
      await beforeWrite(name)
      texts.delete(name)
    },
    list: async (prefix) => [...texts.keys()].filter((name) => name.startsWith(prefix)),
  }
}
