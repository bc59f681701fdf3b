import { utf8ToBytes } from '@noble/hashes/utils.js'
import { base64 } from '@scure/base'

import type { CoreIo } from '../io'
import type { KeyCost } from './keyCost'
import { deriveKey, seal, unseal } from '../storage/sealing'

/** What one way into an account gives: a proof for the server and the key of the box that holds the login key. */
export interface EntryKeys {
  proof: string
  boxKey: Uint8Array
}

export const entryKeys = (secret: Uint8Array): EntryKeys => ({
  proof: base64.encode(deriveKey(secret, 'proof')),
  boxKey: deriveKey(secret, 'box'),
})

/** For secrets that people remember. */
export async function slowEntryKeys(io: CoreIo, text: string, { salt, N, r, p }: KeyCost): Promise<EntryKeys> {
  return entryKeys(await io.scrypt(utf8ToBytes(text.normalize('NFKC')), base64.decode(salt), { N, r, p, dkLen: 32 }))
}

export const sealBox = (io: CoreIo, keys: EntryKeys, text: string) => seal(io.random, keys.boxKey, 'login', text)
export const openBox = (keys: EntryKeys, box: string | undefined) => (box == null ? null : unseal(keys.boxKey, 'login', box))
