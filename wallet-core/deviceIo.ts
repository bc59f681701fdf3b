/*
 * Gathers the platform's storage, locking, randomness and clocks into the CoreIo objects, one for
 * the device's own store and one for the shared store.
 */
import type { CoreIo } from './io'
import { secureRandom } from './secureRandom'
import { withDeviceLock } from '../platform/deviceLock'
import { keychain } from '../platform/keychain'
import { scrypt } from '../platform/keyDerivation'
import { otherTabs } from '../platform/otherTabs'
import { sharedTextStore, textStore } from '../platform/textStore'
import { orderedStore } from './storage/orderedStore'

export const deviceIo: CoreIo = {
  store: orderedStore(textStore),
  withLock: withDeviceLock,
  scrypt,
  random: secureRandom,
  keychain: keychain.available ? keychain : undefined,
  now: () => Date.now(),
  // Unlike Date.now, this does not jump when the clock is set.
  elapsed: () => performance.now(),
  watchOthers: otherTabs.watch,
  tellOthers: otherTabs.tell,
}

/**
 * If both stores are one, the same object serves, so the store is not wrapped twice.
 */
export const sharedIo: CoreIo = sharedTextStore === textStore ? deviceIo : { ...deviceIo, store: orderedStore(sharedTextStore) }
