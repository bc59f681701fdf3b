/*
 * Makes addresses out of two public keys, one to spend and one to view, both computed from the
 * wallet's single private key. That's why `toAddress` reads `privateKey` and ignores `publicKey`.
 */
import { ed25519 } from '@noble/curves/ed25519.js'
import { keccak_256 } from '@noble/hashes/sha3.js'
import { base58xmr } from '@scure/base'

import { checksummed } from '../addresses/checksummed'
import type { KeyForm } from '../KeyForm'

const base58monero = checksummed(base58xmr, (bytes) => keccak_256(bytes).subarray(0, 4))
const { Fn, BASE } = ed25519.Point
/**
 * Little-endian: the bytes 1, 2 give 2 · 256 + 1 = 513. The remainder by the group's order keeps
 * the number in the range that `multiply` accepts.
 */
const toScalar = (bytes: Uint8Array) => Fn.create(bytes.reduceRight((sum, byte) => (sum << 8n) | BigInt(byte), 0n))

export const moneroForm: KeyForm = {
  curve: 'ed25519',
  paths: { bip44: "m/44'/128'/0'/0'/0'" },
  toAddress({ privateKey }) {
    const spend = toScalar(privateKey)
    const view = toScalar(keccak_256(Fn.toBytes(spend)))
    return base58monero.write([18], BASE.multiply(spend).toBytes(), BASE.multiply(view).toBytes())
  },
  readAddress(text) {
    const bytes = base58monero.read(text)
    // ordinary addresses and subaddresses
    if (bytes?.length === 65 && (bytes[0] === 18 || bytes[0] === 42)) return { publicAddress: text }
  },
}
