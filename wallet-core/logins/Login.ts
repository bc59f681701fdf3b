import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

import type { Tries } from '../server/attempts'
import type { LoginRecord } from '../server/LoginServer'

/** An open login. */
export interface Login {
  username: string
  user: string // the name as the server knows it
  loginKey: Uint8Array
  record: LoginRecord
  since: number
  /** The number of the question that the record answers. */
  answered?: number
  /** PINs checked in vain since the last right one. Timed by `elapsed`: whoever holds the open account could set the clock. */
  wrongPins?: Tries
  /** Hears of each new record. */
  onRecord?: () => void
}

/** "Alice " and "alice" are the same user. */
export const cleanName = (username: string) => username.normalize('NFKC').trim().replace(/\s+/g, ' ').toLowerCase()
export const userOf = (username: string) => bytesToHex(sha256(utf8ToBytes(`zelk user ${cleanName(username)}`)))
