import { scrypt } from '../../platform/keyDerivation'
import { makeFileStore } from '../../wallet-core/storage/fileStores'

function makeMemoryFileStore() {
  const files = new Map<string, string>()
  return makeFileStore({
    read: async (name) => files.get(name) ?? null,
    write: async (name, text) => {
      files.set(name, text)
    },
  })
}

/** A device for tests: no network, and the same "random" bytes every time. */
export function makeFakeIo() {
  let state = 0
  const nextByte = () => (state = (5 * state + 3) % 256)
  return {
    random: (count: number) => Uint8Array.from({ length: count }, nextByte),
    scrypt: (data: Uint8Array, salt: Uint8Array, n: number, r: number, p: number, dkLen: number) => scrypt(data, salt, { N: n, r, p, dkLen }),
    console,
    fileStore: makeMemoryFileStore(),
    fetch: (): Promise<Response> => Promise.reject(new Error('Fake network error')),
  }
}
