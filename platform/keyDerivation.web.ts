import { pbkdf2Async } from '@noble/hashes/pbkdf2.js'
import { scryptAsync } from '@noble/hashes/scrypt.js'
import { sha512 } from '@noble/hashes/sha2.js'

import type { Pbkdf2, Scrypt } from './keyDerivation.types'

const deriveAside: Scrypt = (...parameters) =>
  new Promise((resolve, reject) => {
    const worker = new Worker(new URL('./keyDerivation.worker', import.meta.url))
    worker.onmessage = ({ data }: MessageEvent<Uint8Array>) => {
      worker.terminate()
      resolve(data)
    }
    worker.onerror = ({ message = 'its script is out of reach' }: Partial<ErrorEvent>) => {
      worker.terminate()
      reject(new Error(message))
    }
    worker.postMessage(parameters)
  })

/** In a worker: on the page's own thread even the turns that it gives away would come back before everybody else's. */
export const scrypt: Scrypt = async (password, salt, options) => {
  try {
    return await deriveAside(password, salt, options)
  } catch (error) {
    console.log('The worker for keys failed, so the page does its work:', String(error))
    return await scryptAsync(password, salt, { ...options, asyncTick: 10 })
  }
}

export const pbkdf2: Pbkdf2 = async (password, salt, iterations) => {
  const { subtle } = crypto
  // Browsers have it on safe pages alone.
  if (subtle == null) return await pbkdf2Async(sha512, password, salt, { c: iterations, dkLen: 64, asyncTick: 10 })
  const key = await subtle.importKey('raw', new Uint8Array(password), 'PBKDF2', false, ['deriveBits'])
  return new Uint8Array(await subtle.deriveBits({ name: 'PBKDF2', hash: 'SHA-512', salt: new Uint8Array(salt), iterations }, key, 512))
}
