import { scryptAsync } from '@noble/hashes/scrypt.js'

import type { Scrypt } from './keyDerivation.types'

const deriveAside: Scrypt = (...parameters) =>
  new Promise((resolve, reject) => {
    const worker = new Worker(new URL('./keyDerivation.worker', import.meta.url))
    worker.onmessage = ({ data }: MessageEvent<Uint8Array>) => {
      worker.terminate()
      resolve(data)
    }
    worker.onerror = (event) => {
      worker.terminate()
      reject(event)
    }
    worker.postMessage(parameters)
  })

/** In a worker: on the page's own thread even the turns that it gives away would come back before everybody else's. */
export const scrypt: Scrypt = async (password, salt, options) => {
  try {
    return await deriveAside(password, salt, options)
  } catch {
    // Its script is a download of its own, which may be out of reach.
    return await scryptAsync(password, salt, { ...options, asyncTick: 10 })
  }
}
