/*
 * Supplies the core's io from memory. Copies opened on one device share its store and locks and
 * hear each other's messages, while each keeps its own listeners. Parts passed in replace the
 * defaults, since they are spread last.
 */
import { scrypt } from '@noble/hashes/scrypt.js'

import type { WithDeviceLock } from '../../platform/deviceLock.types'
import type { CoreIo } from '../io'
import { secureRandom } from '../secureRandom'
import { memoryStore } from './memoryStore'
import { orderedStore } from '../storage/orderedStore'

function memoryLock(): WithDeviceLock {
  const queues = new Map<string, Promise<unknown>>()
  return (name, job) => {
    // Jobs under one name run one after another. Passing job twice starts it even if the one
    // before failed, so an error reaches its own caller without blocking the queue.
    const turn = (queues.get(name) ?? Promise.resolve()).then(job, job)
    queues.set(name, turn)
    return turn
  }
}

/** A device in memory: each call opens one more copy of the app on it. Its key derivation is weak and fast, for tests alone. */
export function memoryDevice(store = memoryStore(), parts: Partial<CoreIo> = {}): () => CoreIo {
  const withLock = memoryLock()
  const copies = new Set<Set<(topic: string) => void>>()

  return () => {
    const listeners = new Set<(topic: string) => void>()
    copies.add(listeners)
    return {
      store: orderedStore(store),
      withLock,
      scrypt: async (password, salt, { dkLen }) => scrypt(password, salt, { N: 2, r: 1, p: 1, dkLen }),
      random: secureRandom,
      now: () => Date.now(),
      elapsed: () => performance.now(),
      watchOthers(callback) {
        listeners.add(callback)
        return () => void listeners.delete(callback)
      },
      async tellOthers(topic) {
        await null
        // Skips the sender's own listeners. The spread copies the set, so a callback may
        // unsubscribe during the loop.
        for (const copy of copies) if (copy !== listeners) [...copy].forEach((callback) => callback(topic))
      },
      ...parts,
    }
  }
}

export const memoryIo = (store = memoryStore()): CoreIo => memoryDevice(store)()
