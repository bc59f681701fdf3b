/*
 * Writes public keys as addresses and reads private keys, both as base32 of a kind byte, 32 bytes
 * of key and a CRC.
 */
import { base32nopad } from '@scure/base'

import { checksummed } from '../addresses/checksummed'
import type { KeyForm } from '../KeyForm'

function crc16(bytes: Uint8Array): Uint8Array {
  let sum = 0
  for (const byte of bytes) {
    sum ^= byte << 8
    // `sum` may grow past 16 bits: only bit 15 is tested, and the result takes the low 16 bits,
    // low byte first.
    for (let bit = 0; bit < 8; ++bit) sum = sum & 0x8000 ? (sum << 1) ^ 0x1021 : sum << 1
  }
  return Uint8Array.of(sum & 255, (sum >> 8) & 255)
}

const base32check = checksummed(base32nopad, crc16)
/**
 * The upper five bits become the first base32 letter: 6 is G, and 18 below is S.
 */
const accountByte = 6 << 3
const seedByte = 18 << 3

export const stellarForm: KeyForm = {
  curve: 'ed25519',
  paths: { bip44: "m/44'/148'/0'" },
  toAddress: ({ publicKey }) => base32check.write([accountByte], publicKey),
  readAddress(text) {
    const bytes = base32check.read(text)
    if (bytes?.length === 33 && bytes[0] === accountByte) return { publicAddress: text }
  },
  readKey(text) {
    const bytes = base32check.read(text)
    if (bytes?.length === 33 && bytes[0] === seedByte) return bytes.slice(1)
  },
}
