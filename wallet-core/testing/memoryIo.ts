import { scrypt } from '@noble/hashes/scrypt.js'
import { randomBytes } from '@noble/hashes/utils.js'

import type { WithDeviceLock } from '../../platform/deviceLock.types'
import type { CoreIo } from '../io'
import { memoryStore } from './memoryStore'
import { orderedStore } from '../storage/orderedStore'


function memoryLock(): WithDeviceLock {
  const queues = new Map<string, Promise<unknown>>()
  return (name, job) => {
    const turn = (queues.get(name) ?? Promise.resolve()).then(job, job)
    queues.set(name, turn)
    return turn
  }
}

/** A device in memory. Its key derivation is weak and fast, for tests alone. */
export function memoryIo(store = memoryStore()): CoreIo {
  return {
    store: orderedStore(store),
    withLock: memoryLock(),
    scrypt: async (password, salt, { dkLen }) => scrypt(password, salt, { N: 2, r: 1, p: 1, dkLen }),
    random: randomBytes,
    now: () => Date.now(),
  }
}
