import { ripemd160 } from '@noble/hashes/legacy.js'
import { sha256 } from '@noble/hashes/sha2.js'
import { base58, base58xrp } from '@scure/base'

interface Letters {
  encode(bytes: Uint8Array): string
  decode(text: string): Uint8Array
}

/** Bytes as text that ends in a checksum. Reading gives nothing when the checksum or a letter is wrong. */
export function checksummed(letters: Letters, checksum: (bytes: Uint8Array) => Uint8Array) {
  return {
    write: (...parts: ArrayLike<number>[]): string => {
      const bytes = Uint8Array.from(parts.flatMap((part) => Array.from(part)))
      return letters.encode(Uint8Array.from([...bytes, ...checksum(bytes)]))
    },
    read(text: string): Uint8Array | undefined {
      try {
        const all = letters.decode(text)
        const bytes = all.slice(0, all.length - checksum(all).length)
        return checksum(bytes).every((byte, i) => byte === all[bytes.length + i]) ? bytes : undefined
      } catch {
        // a letter that the alphabet doesn't have
      }
    },
  }
}

const doubleSha = (bytes: Uint8Array) => sha256(sha256(bytes)).subarray(0, 4)

export const base58check = checksummed(base58, doubleSha)
export const base58checkRipple = checksummed(base58xrp, doubleSha)
export const base58eosio = checksummed(base58, (bytes) => ripemd160(bytes).subarray(0, 4))

export const hash160 = (bytes: Uint8Array): Uint8Array => ripemd160(sha256(bytes))
