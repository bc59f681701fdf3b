/*
 * Writes and checks cash addresses: a type byte and a hash in 5-bit words, then eight words of
 * checksum. The prefix is left out of the text but counts in the checksum, so an address fails
 * under another prefix.
 */
import { bech32 } from '@scure/base'

const letters = 'qpzry9x8gf2tvdw0s3jn54khce6mua7l'
const generators = [0x98f2bc8e61n, 0x79b76d99e2n, 0xf33e5fb3c4n, 0xae2eabe2a8n, 0x1e4f43e470n]

function checksum(prefix: string, words: ArrayLike<number>): bigint {
  let sum = 1n
  for (const word of [...Array.from(prefix, (letter) => letter.charCodeAt(0) & 31), 0, ...Array.from(words)]) {
    const top = sum >> 35n
    // Keeps 40 bits: the five that would overflow are in `top`, and each one set mixes in its
    // generator.
    sum = ((sum & 0x07ffffffffn) << 5n) ^ BigInt(word)
    generators.forEach((generator, i) => {
      if ((top >> BigInt(i)) & 1n) sum ^= generator
    })
  }
  return sum ^ 1n
}

/** The address without its prefix. Type 0 pays to a key, 8 to a script. */
export function writeCashAddress(prefix: string, type: 0 | 8, hash: Uint8Array): string {
  const words = bech32.toWords(Uint8Array.of(type, ...hash))
  // Eight zeros hold the checksum's place; with the real words there, the sum comes to 0.
  const sum = checksum(prefix, [...words, 0, 0, 0, 0, 0, 0, 0, 0])
  const end = Array.from({ length: 8 }, (_, i) => Number((sum >> BigInt(5 * (7 - i))) & 31n))
  return [...words, ...end].map((word) => letters[word]).join('')
}

export function isCashAddress(prefix: string, text: string): boolean {
  const words = Array.from(text, (letter) => letters.indexOf(letter))
  // 21 bytes make 34 words, and 8 of checksum make 42. Capitals count as unknown letters, so
  // callers lower the case first.
  if (words.length !== 42 || words.includes(-1) || checksum(prefix, words) !== 0n) return false
  const type = bech32.fromWordsUnsafe(words.slice(0, -8))?.[0]
  return type === 0 || type === 8
}
