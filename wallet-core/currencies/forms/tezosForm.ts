/*
 * Reads and writes base58 texts whose first bytes are chosen so that the text begins with the name
 * of its kind. Wallets make tz1 addresses, but the other kinds can be paid to.
 */
import { blake2b } from '@noble/hashes/blake2.js'

import { base58check } from '../addresses/checksummed'
import type { KeyForm } from '../KeyForm'

const kinds = { tz1: [6, 161, 159], tz2: [6, 161, 161], tz3: [6, 161, 164], KT1: [2, 90, 121], edsk: [13, 15, 58, 7] }

function read(text: string, kind: string, length: number): Uint8Array | undefined {
  const start = kinds[kind as keyof typeof kinds]
  const bytes = start == null ? undefined : base58check.read(text)
  // The name alone proves little, so the bytes must match as well. An unknown kind makes the
  // length NaN, which equals nothing.
  if (bytes?.length === start?.length + length && start.every((byte, i) => byte === bytes?.[i])) return bytes?.slice(start.length)
}

export const tezosForm: KeyForm = {
  curve: 'ed25519',
  paths: { bip44: "m/44'/1729'/0'/0'" },
  toAddress: ({ publicKey }) => base58check.write(kinds.tz1, blake2b(publicKey, { dkLen: 20 })),
  readAddress: (text) => (read(text, text.slice(0, 3), 20) == null ? undefined : { publicAddress: text }),
  readKey: (text) => read(text, text.slice(0, 4), 32),
}
