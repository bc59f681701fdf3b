/*
 * Uses the public key itself as the address, "FIO" and base58 with a checksum; 33 bytes are a
 * compressed key.
 */
import { base58eosio } from '../addresses/checksummed'
import type { KeyForm } from '../KeyForm'
import { readEosioKey } from './eosioForm'

export const fioForm: KeyForm = {
  curve: 'secp256k1',
  paths: { bip44: "m/44'/235'/0'/0/0" },
  toAddress: ({ publicKey }) => 'FIO' + base58eosio.write(publicKey),
  readAddress(text) {
    if (text.startsWith('FIO') && base58eosio.read(text.slice(3))?.length === 33) return { publicAddress: text }
  },
  readKey: readEosioKey,
}
