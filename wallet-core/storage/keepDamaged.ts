import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

import type { TextStore } from '../../platform/textStore.types'

/** Puts a copy aside, so that the place may be written again. Named by its content: a second damage never overwrites the first. */
export const keepDamaged = (store: TextStore, place: string, text: string) =>
  store.write(`damaged/${place}.${bytesToHex(sha256(utf8ToBytes(text))).slice(0, 16)}`, text)
