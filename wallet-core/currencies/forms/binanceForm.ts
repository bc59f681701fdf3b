/*
 * Makes "bnb" bech32 addresses from the hash of a public key, and takes back those that hold 20
 * bytes.
 */
import { bech32 } from '@scure/base'

import { hash160 } from '../addresses/checksummed'
import type { KeyForm } from '../KeyForm'
import { readHexKey } from '../keys/readHexKey'

export const binanceForm: KeyForm = {
  curve: 'secp256k1',
  paths: { bip44: "m/44'/714'/0'/0/0" },
  toAddress: ({ publicKey }) => bech32.encode('bnb', bech32.toWords(hash160(publicKey))),
  readAddress(text) {
    const found = bech32.decodeUnsafe(text)
    // Bech32 may also be written all in capitals; lower case gives one spelling per address.
    if (found?.prefix === 'bnb' && bech32.fromWordsUnsafe(found.words)?.length === 20) return { publicAddress: text.toLowerCase() }
  },
  readKey: readHexKey,
}
