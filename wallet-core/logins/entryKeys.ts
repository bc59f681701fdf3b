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

type BoxPlace = 'login' | 'recovery key' | 'recovery questions' | 'two-factor code'
export const sealBox = (io: CoreIo, keys: EntryKeys, text: string, place: BoxPlace = 'login') => seal(io.random, keys.boxKey, place, text)
export const openBox = (keys: EntryKeys, box: string | undefined, place: BoxPlace = 'login') => (box == null ? null : unseal(keys.boxKey, place, box))
