import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

/** The server keeps no proof as it came. */
export const hash = (proof: string) => bytesToHex(sha256(utf8ToBytes(proof)))
