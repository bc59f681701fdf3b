import * as SecureStore from 'expo-secure-store'

import type { Keychain } from './keychain.types'

// the system takes letters, digits and a few other characters alone; a user name may hold any
const safe = (key: string) => key.replace(/[^\w-]/g, (character) => `.${character.charCodeAt(0).toString(16).padStart(4, '0')}`)

export const keychain: Keychain = {
  available: true,
  get: (key) => SecureStore.getItemAsync(safe(key)),
  set: (key, value) => SecureStore.setItemAsync(safe(key), value, { keychainAccessible: SecureStore.WHEN_UNLOCKED_THIS_DEVICE_ONLY }),
  remove: (key) => SecureStore.deleteItemAsync(safe(key)),
}
