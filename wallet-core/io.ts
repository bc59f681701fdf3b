import type { WithDeviceLock } from '../platform/deviceLock.types'
import type { Keychain } from '../platform/keychain.types'
import type { Scrypt } from '../platform/keyDerivation.types'
import type { TextStore } from '../platform/textStore.types'

/** What the core needs of a device. */
export interface CoreIo {
  store: TextStore
  withLock: WithDeviceLock
  scrypt: Scrypt
  /** Throws without a secure source. */
  random(size: number): Uint8Array
  /** Milliseconds since 1970, by a clock that the user may set. */
  now(): number
  /** Milliseconds since some moment, to measure how long something takes. */
  elapsed(): number
  /** Holds what must not leave the device with a backup of its texts. */
  keychain?: Keychain
  /** Other copies of the app on this device, such as browser tabs. */
  watchOthers?(callback: (topic: string) => void): () => void
  tellOthers?(topic: string): void
}
