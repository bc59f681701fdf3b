import { base58check, base58eosio } from '../addresses/checksummed'
import type { KeyForm } from '../KeyForm'

export function readEosioKey(text: string): Uint8Array | undefined {
  const bytes = base58check.read(text)
  if (bytes?.length === 33 && bytes[0] === 128) return bytes.slice(1)
}

/** Accounts are names of 12 letters, which the network gives out for a public key. */
export const eosioForm: KeyForm = {
  curve: 'secp256k1',
  paths: { bip44: "m/44'/194'/0'/0/0" },
  named: true,
  toAddress: ({ publicKey }) => 'EOS' + base58eosio.write(publicKey),
  readAddress: (text) => (/^[a-z1-5]{12}$/.test(text) ? { publicAddress: text } : undefined),
  readKey: readEosioKey,
}
