import { secp256k1 } from '@noble/curves/secp256k1.js'
import { sha512 } from '@noble/hashes/sha2.js'
import { concatBytes } from '@noble/hashes/utils.js'

import { base58checkRipple, hash160 } from '../addresses/checksummed'
import type { KeyForm } from '../KeyForm'
import { readHexKey } from '../keys/readHexKey'

const { Fn, BASE } = secp256k1.Point

/** The first valid key among the numbered hashes of a seed. */
function hashToScalar(...seed: Uint8Array[]): bigint {
  for (let i = 0; ; ++i) {
    const scalar = Fn.fromBytes(sha512(concatBytes(...seed, Uint8Array.of(0, 0, 0, i))).slice(0, 32), true)
    if (Fn.isValidNot0(scalar)) return scalar
  }
}

/** The ledger's own seeds ("s…"): the account's key is the root key plus one that everybody can compute from the public root. */
function readFamilySeed(text: string): Uint8Array | undefined {
  const bytes = base58checkRipple.read(text)
  if (bytes?.length !== 17 || bytes[0] !== 33) return
  const root = hashToScalar(bytes.slice(1))
  const account = hashToScalar(BASE.multiply(root).toBytes(), new Uint8Array(4))
  return Fn.toBytes(Fn.add(root, account))
}

export const rippleForm: KeyForm = {
  curve: 'secp256k1',
  paths: { bip44: "m/44'/144'/0'/0/0" },
  toAddress: ({ publicKey }) => base58checkRipple.write([0], hash160(publicKey)),
  readAddress(text) {
    const bytes = base58checkRipple.read(text)
    if (bytes?.length === 21 && bytes[0] === 0) return { publicAddress: text }
  },
  readKey: (text) => readFamilySeed(text) ?? readHexKey(text),
}
