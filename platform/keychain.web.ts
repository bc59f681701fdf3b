import type { Keychain } from './keychain.types'

const secrets = new Map<string, string>()

export const keychain: Keychain = {
  available: false,
  get: async (key) => secrets.get(key) ?? null,
  set: async (key, value) => {
    secrets.set(key, value)
  },
  remove: async (key) => {
    secrets.delete(key)
  },
}
