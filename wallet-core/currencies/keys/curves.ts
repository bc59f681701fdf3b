/*
 * Gives both curves the same four functions, so that callers pick one by a form's `curve` and
 * needn't know which it is.
 */
import { ed25519 } from '@noble/curves/ed25519.js'
import { secp256k1 } from '@noble/curves/secp256k1.js'

export type Curve = 'secp256k1' | 'ed25519'

export const curves = {
  secp256k1: {
    // Compressed, 33 bytes: the address forms hash or encode exactly this.
    publicKey: (privateKey: Uint8Array): Uint8Array => secp256k1.getPublicKey(privateKey, true),
    sign: (message: Uint8Array, privateKey: Uint8Array): Uint8Array => secp256k1.sign(message, privateKey),
    // Signing and verifying both use the library's defaults; an option changed in one must change
    // in the other.
    verify: (signature: Uint8Array, message: Uint8Array, publicKey: Uint8Array) => secp256k1.verify(signature, message, publicKey),
    isPrivateKey: (key: Uint8Array) => secp256k1.utils.isValidSecretKey(key),
  },
  ed25519: {
    publicKey: (privateKey: Uint8Array): Uint8Array => ed25519.getPublicKey(privateKey),
    sign: (message: Uint8Array, privateKey: Uint8Array): Uint8Array => ed25519.sign(message, privateKey),
    verify: (signature: Uint8Array, message: Uint8Array, publicKey: Uint8Array) => ed25519.verify(signature, message, publicKey),
    // Ed25519 hashes its secret, so any 32 bytes will do, while secp256k1 has a limited range.
    isPrivateKey: (key: Uint8Array) => key.length === 32,
  },
}
