import { bytesToHex } from '@noble/hashes/utils.js'

import type { ZelkWalletInfo } from '../../core-shim/types/account'
import type { Json } from '../../core-shim/types/root'
import type { CoreIo } from '../io'

export const nextSortIndex = (infos: ZelkWalletInfo[]) => infos.reduce((last, { sortIndex }) => Math.max(last, sortIndex + 1), 0)

/** The last of the account's wallets. The letter in front of its id keeps maps in order: they put keys of digits alone first. */
export const newWalletInfo = (io: CoreIo, others: ZelkWalletInfo[], type: string, keys: Json): ZelkWalletInfo => ({
  id: `w${bytesToHex(io.random(16))}`,
  type,
  keys,
  archived: false,
  deleted: false,
  sortIndex: nextSortIndex(others),
})
