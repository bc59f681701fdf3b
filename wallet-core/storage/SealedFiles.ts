import type { CoreIo } from '../io'
import { keepDamaged } from './keepDamaged'
import { seal, unseal } from './sealing'

/** Encrypted and authenticated texts of one owner, an account or a wallet. */
export interface SealedFiles {
  /** Null when the text is missing, or damaged: then a copy was put aside first, and the place is free to write. */
  read(name: string): Promise<string | null>
  readMany(names: string[]): Promise<Array<string | null>>
  write(name: string, text: string): Promise<void>
  list(): Promise<string[]>
}

interface Setup {
  io: Pick<CoreIo, 'store' | 'random'>
  /** Begins the names of all the owner's texts. */
  owner: string
  key: Uint8Array
  onDamage(place: string): void
}

export function makeSealedFiles({ io, owner, key, onDamage }: Setup): SealedFiles {
  const { store, random } = io
  const placeOf = (name: string) => `${owner}/${name}`

  async function open(name: string, sealed: string | null) {
    if (sealed == null) return null
    const place = placeOf(name)
    const text = unseal(key, place, sealed)
    if (text == null) {
      await keepDamaged(store, place, sealed)
      onDamage(place)
    }
    return text
  }

  return {
    read: async (name) => await open(name, await store.read(placeOf(name))),
    async readMany(names) {
      const texts = await store.readMany(names.map(placeOf))
      return await Promise.all(texts.map((text, index) => open(names[index], text)))
    },
    write: async (name, text) => await store.write(placeOf(name), seal(random, key, placeOf(name), text)),
    list: async () => (await store.list(placeOf(''))).map((place) => place.slice(owner.length + 1)),
  }
}
