import { bytesToHex } from '@noble/hashes/utils.js'

import type { KeyForm } from '../KeyForm'
import { readHexKey } from '../keys/readHexKey'

const derPrefix = /^302e020100300506032b657004220420/i

/** Accounts are numbers, which the network gives out for a public key. */
export const hederaForm: KeyForm = {
  curve: 'ed25519',
  paths: { bip44: "m/44'/3030'/0'/0'/0'" },
  named: true,
  toAddress: ({ publicKey }) => bytesToHex(publicKey),
  readAddress: (text) => (/^0\.0\.[1-9]\d{0,17}$/.test(text) ? { publicAddress: text } : undefined),
  readKey: (text) => readHexKey(text.replace(derPrefix, '')),
}
