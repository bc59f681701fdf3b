import { base58 } from '@scure/base'

import type { KeyForm } from '../KeyForm'

export const solanaForm: KeyForm = {
  curve: 'ed25519',
  paths: { bip44: "m/44'/501'/0'/0'" },
  toAddress: ({ publicKey }) => base58.encode(publicKey),
  readAddress(text) {
    // The address is the bare key: there is no checksum to look at.
    if (/^[1-9A-HJ-NP-Za-km-z]{32,44}$/.test(text) && base58.decode(text).length === 32) return { publicAddress: text }
  },
}
