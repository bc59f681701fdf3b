import { sha512 } from '@noble/hashes/sha2.js'
import { bech32 } from '@scure/base'

import type { KeyForm } from '../KeyForm'

/** Shielded addresses in their public form; what they hold comes from the key by a way of our own, for want of a library. */
export const zcashForm: KeyForm = {
  curve: 'ed25519',
  paths: { bip44: "m/44'/133'/0'" },
  toAddress: ({ publicKey }) => bech32.encode('zs', bech32.toWords(sha512(publicKey).slice(0, 43))),
  readAddress(text) {
    const found = bech32.decodeUnsafe(text)
    if (found?.prefix === 'zs' && bech32.fromWordsUnsafe(found.words)?.length === 43) return { publicAddress: text.toLowerCase() }
  },
}
