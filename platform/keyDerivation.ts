import { pbkdf2 as nativePbkdf2, scrypt as nativeScrypt } from 'react-native-quick-crypto'

import type { Pbkdf2, Scrypt } from './keyDerivation.types'

export const scrypt: Scrypt = (password, salt, { N, r, p, dkLen }) =>
  new Promise((resolve, reject) => {
    nativeScrypt(password as never, salt as never, dkLen, { N, r, p, maxmem: 160 * N * r }, (error, key) => {
      if (error != null || key == null) reject(error)
      else resolve(new Uint8Array(key))
    })
  })

export const pbkdf2: Pbkdf2 = (password, salt, iterations) =>
  new Promise((resolve, reject) => {
    nativePbkdf2(password as never, salt as never, iterations, 64, 'sha512', (error, key) => {
      if (error != null || key == null) reject(error)
      else resolve(new Uint8Array(key))
    })
  })
