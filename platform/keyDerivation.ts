import { scrypt as nativeScrypt } from 'react-native-quick-crypto'

import type { Scrypt } from './keyDerivation.types'

export const scrypt: Scrypt = (password, salt, { N, r, p, dkLen }) =>
  new Promise((resolve, reject) => {
    nativeScrypt(password as never, salt as never, dkLen, { N, r, p, maxmem: 160 * N * r }, (error, key) => {
      if (error != null || key == null) reject(error)
      else resolve(new Uint8Array(key))
    })
  })
