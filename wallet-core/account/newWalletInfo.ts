import { bytesToHex } from '@noble/hashes/utils.js'

import type { ZelkWalletInfo } from '../../core-shim/types/account'
import type { Json } from '../../core-shim/types/root'
import type { CoreIo } from '../io'

/** The last of the account's wallets. Its letter in front keeps maps in order: they put keys of digits alone first. */
export function newWalletInfo(io: CoreIo, others: ZelkWalletInfo[], type: string, keys: Json): ZelkWalletInfo {
  const sortIndex = others.reduce((last, other) => Math.max(last, other.sortIndex + 1), 0)
  return { id: `w${bytesToHex(io.random(16))}`, type, keys, archived: false, deleted: false, sortIndex }
}
