import { xchacha20poly1305 } from '@noble/ciphers/chacha.js'
import { hkdf } from '@noble/hashes/hkdf.js'
import { sha256 } from '@noble/hashes/sha2.js'
import { concatBytes, utf8ToBytes } from '@noble/hashes/utils.js'
import { base64 } from '@scure/base'

const nonceSize = 24

/** A key of its own for each purpose, so that no two uses share one. */
export const deriveKey = (key: Uint8Array, purpose: string) => hkdf(sha256, key, undefined, utf8ToBytes(`zelk ${purpose}`), 32)

/** Encrypts and authenticates a text together with the place it belongs to. */
export function seal(random: (size: number) => Uint8Array, key: Uint8Array, place: string, text: string): string {
  const nonce = random(nonceSize)
  return base64.encode(concatBytes(nonce, xchacha20poly1305(key, nonce, utf8ToBytes(place)).encrypt(utf8ToBytes(text))))
}

/** The text, or null when it was damaged, moved here from another place or sealed with another key. */
export function unseal(key: Uint8Array, place: string, sealed: string): string | null {
  try {
    const bytes = base64.decode(sealed)
    return new TextDecoder().decode(xchacha20poly1305(key, bytes.subarray(0, nonceSize), utf8ToBytes(place)).decrypt(bytes.subarray(nonceSize)))
  } catch {
    return null
  }
}
