/*
 * Signs a text with the key behind one of the wallet's addresses. signMessage looks up the index
 * of the address, gets the key for it, hashes title and message with their lengths, and returns a
 * header byte plus the signature in base64.
 */
import { secp256k1 } from '@noble/curves/secp256k1.js'
import { sha256 } from '@noble/hashes/sha2.js'
import { concatBytes, hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js'
import { base64 } from '@scure/base'

import type { WalletParts } from './WalletParts'
import { addressAt } from '../currencies/addressAt'
import { privateKeyAt } from '../currencies/keys/makeKeys'

const title = 'Bitcoin Signed Message:\n'
// tells how the address was made from the key
const firstHeader: { [format: string]: number } = { bip44: 31, bip49: 35, bip84: 39 }

/**
 * Bitcoin's variable length, low byte first: 252 fits one byte, 300 becomes 253, 44, 1.
 */
function writeLength(length: number): Uint8Array {
  if (length < 0xfd) return Uint8Array.of(length)
  if (length <= 0xffff) return Uint8Array.of(0xfd, length & 0xff, length >> 8)
  return Uint8Array.of(0xfe, ...[0, 8, 16, 24].map((shift) => (length >>> shift) & 0xff))
}
const withLength = (text: string) => {
  const bytes = utf8ToBytes(text)
  return concatBytes(writeLength(bytes.length), bytes)
}

/** Proves that an address of this wallet belongs to whoever signs the message, in the public format. */
export async function signMessage({ keys, setup, state }: WalletParts, message: string, publicAddress: string): Promise<string> {
  const { form } = setup.plugin
  // Includes index 0 up to the current one, so addresses given out earlier can still sign.
  const indexes = Array.from({ length: state.get().index + 1 }, (_, index) => index)
  const index = indexes.find((candidate) => addressAt(form, keys, candidate) === publicAddress)
  if (index == null) throw new Error('This wallet has no such address')
  const privateKey = index === 0 ? hexToBytes(keys.privateKey) : await privateKeyAt(form, keys, index)
  const digest = sha256(sha256(concatBytes(withLength(title), withLength(message))))
  // The digest is already hashed, so prehash must be off. The recovered format puts the recovery
  // number first, and it is added to the header: bip84 with recovery 1 gives 40.
  const [recovery, ...signature] = secp256k1.sign(digest, privateKey, { prehash: false, format: 'recovered' })
  return base64.encode(Uint8Array.of(firstHeader[keys.format] + recovery, ...signature))
}
