/*
 * Reads 64 hex digits as a key; whether the curve accepts it is for `makeKeys` to check.
 */
import { hexToBytes } from '@noble/hashes/utils.js'

export function readHexKey(text: string): Uint8Array | undefined {
  const digits = /^(?:0x)?([0-9a-f]{64})$/i.exec(text)?.[1]
  return digits == null ? undefined : hexToBytes(digits)
}
