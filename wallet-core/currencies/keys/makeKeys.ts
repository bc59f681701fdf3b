import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { base64 } from '@scure/base'
import { HDKey } from '@scure/bip32'
import { entropyToMnemonic, validateMnemonic } from '@scure/bip39'
import { wordlist } from '@scure/bip39/wordlists/english.js'

import { curves } from './curves'
import { deriveEdwardsKey } from './deriveEdwardsKey'
import { pbkdf2 } from '../../../platform/keyDerivation'
import type { KeyForm } from '../KeyForm'

/** What an account keeps for a wallet. All slow work is done when it's made. */
export type WalletKeys = {
  syncKey: string
  seed: string // the words or the key text that bring the wallet back
  format: string
  path?: string // absent for an imported key
  privateKey: string // hex; of the wallet's first address, signs its payments
  publicKey: string
  xpub?: string // of the path, where addresses change
  imported?: true
}
export interface KeyOptions {
  random(size: number): Uint8Array
  format?: string
  importText?: string
}

// The marks that tell other programs which address format belongs to the key.
const versions: { [format: string]: { private: number; public: number } } = {
  bip84: { private: 0x04b2430c, public: 0x04b24746 },
  bip49: { private: 0x049d7878, public: 0x049d7cb2 },
  bip44: { private: 0x0488ade4, public: 0x0488b21e },
}
export const readExtendedKey = (xpub: string, format: string) => HDKey.fromExtendedKey(xpub, versions[format])

async function deriveKeys(form: KeyForm, words: string, format: string) {
  const path = form.paths[format]
  const seed = await pbkdf2(utf8ToBytes(words), utf8ToBytes('mnemonic'), 2048)
  if (form.curve === 'ed25519') return { path, privateKey: deriveEdwardsKey(seed, path) }
  const node = HDKey.fromMasterSeed(seed, versions[format]).derive(path)
  if (form.changing == null) return { path, privateKey: node.privateKey }
  return { path, privateKey: node.derive('m/0/0').privateKey, xpub: node.publicExtendedKey }
}

/** The key of a further address, which only the seed can make. */
export async function privateKeyAt(form: KeyForm, { format, seed }: WalletKeys, index: number): Promise<Uint8Array> {
  const master = HDKey.fromMasterSeed(await pbkdf2(utf8ToBytes(seed), utf8ToBytes('mnemonic'), 2048), versions[format])
  const { privateKey } = master.derive(`${form.paths[format]}/0/${index}`)
  if (privateKey == null) throw new Error('This seed is damaged')
  return privateKey
}

const readWords = (text: string) => {
  const words = text.trim().toLowerCase().split(/\s+/).join(' ')
  return validateMnemonic(words, wordlist) ? words : undefined
}

/** Rejects an import text that holds neither a seed nor a key of this form. */
export async function makeKeys(form: KeyForm, { random, format = Object.keys(form.paths)[0], importText }: KeyOptions): Promise<WalletKeys> {
  if (form.paths[format] == null) throw new Error(`Unknown key format: ${format}`)
  const words = importText == null ? entropyToMnemonic(random(16), wordlist) : readWords(importText)
  const found: { privateKey?: Uint8Array | null; path?: string; xpub?: string } =
    words == null ? { privateKey: form.readKey?.(importText?.trim() ?? '') } : await deriveKeys(form, words, format)
  const { privateKey, ...rest } = found
  if (privateKey == null || !curves[form.curve].isPrivateKey(privateKey)) throw new Error('This is neither a seed nor a private key')

  return {
    syncKey: base64.encode(random(32)),
    seed: words ?? importText?.trim() ?? '',
    format,
    ...rest,
    privateKey: bytesToHex(privateKey),
    publicKey: bytesToHex(curves[form.curve].publicKey(privateKey)),
    ...(importText == null ? {} : { imported: true }),
  }
}
