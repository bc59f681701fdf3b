/*
 * Derives an ed25519 private key from a seed, one HMAC for each step of the path.
 */
import { hmac } from '@noble/hashes/hmac.js'
import { sha512 } from '@noble/hashes/sha2.js'
import { concatBytes, utf8ToBytes } from '@noble/hashes/utils.js'

/** SLIP-10: what BIP32 is for secp256k1. Every step is hardened. */
export function deriveEdwardsKey(seed: Uint8Array, path: string): Uint8Array {
  let node: Uint8Array = hmac(sha512, utf8ToBytes('ed25519 seed'), seed)
  for (const step of path.split('/').slice(1)) {
    const index = new Uint8Array(4)
    // `parseInt` drops the quote: "44'" becomes 0x8000002c, big-endian as `setUint32` writes it.
    new DataView(index.buffer).setUint32(0, 0x80000000 + parseInt(step))
    // The left half of a node is the key, the right half the chain code that keys the next HMAC.
    node = hmac(sha512, node.subarray(32), concatBytes(Uint8Array.of(0), node.subarray(0, 32), index))
  }
  return node.slice(0, 32)
}
