import { bytesToHex } from '@noble/hashes/utils.js'
import { base64 } from '@scure/base'

import type { AccountSetup } from './AccountSetup'
import type { Login } from '../logins/Login'
import type { SealedFiles } from '../storage/SealedFiles'
import { makeSealedFiles } from '../storage/SealedFiles'
import { deriveKey } from '../storage/sealing'

export const accountIdOf = (loginId: string) => bytesToHex(base64.decode(loginId)).slice(0, 32)
export const localOwner = (accountId: string) => `local/${accountId}`

/** All texts of an account, sealed with one key; each text knows its place. */
export function makeAccountFiles({ world: { io, shared }, log }: AccountSetup, { loginKey, record }: Login) {
  const id = accountIdOf(record.loginId)
  const key = deriveKey(loginKey, 'files')
  const onDamage = (place: string) => log.error(`A damaged text was put aside: ${place}`)
  const open = (part: string): SealedFiles => makeSealedFiles({ io: shared, owner: `accounts/${id}/${part}`, key, onDamage })
  return {
    id,
    core: open('core'),
    synced: open('files'),
    data: open('data'),
    local: makeSealedFiles({ io, owner: localOwner(id), key, onDamage }),
    ofWallet: (walletId: string) => ({ core: open(`${walletId}/core`), app: open(`${walletId}/files`) }),
  }
}
export type AccountFiles = ReturnType<typeof makeAccountFiles>
