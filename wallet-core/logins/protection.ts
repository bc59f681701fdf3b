import { base64 } from '@scure/base'

import type { ZelkAccount } from '../../core-shim/types/account'
import { UsernameError } from '../../core-shim/types/errors'
import type { CoreIo } from '../io'
import { makeCode, readCode } from './codes'
import type { EntryKeys } from './entryKeys'
import { entryKeys, openBox, sealBox, slowEntryKeys } from './entryKeys'
import type { KeyCost } from './keyCost'
import { checkKeyCost } from './keyCost'
import type { Login } from './Login'
import type { PendingVoucher, RecoverySetup } from '../server/LoginServer'

export function recoveryKeys(recoveryKey: string): EntryKeys {
  try {
    return entryKeys(readCode(recoveryKey))
  } catch {
    throw new UsernameError('Invalid recovery key')
  }
}

/** Recovery key and answers open the account together: the server, which holds the box, can't try answers alone. */
export const answerKeys = async (io: CoreIo, recoveryKey: string, answers: string[], cost: KeyCost) =>
  await slowEntryKeys(io, JSON.stringify([base64.encode(readCode(recoveryKey)), ...answers.map((answer) => answer.trim())]), cost)

/** New answers keep the recovery key, so that saved links go on working. */
export async function recoveryEntry(
  io: CoreIo,
  login: Login,
  questions: string[],
  answers: string[],
): Promise<{ recoveryKey: string; recovery: RecoverySetup }> {
  const { loginKey, record } = login
  const recoveryKey = readProtection(login).recoveryKey ?? makeCode(io.random)
  const cost = { ...checkKeyCost(record.passwordCost), salt: base64.encode(io.random(32)) }
  const keys = recoveryKeys(recoveryKey)
  const byAnswers = await answerKeys(io, recoveryKey, answers, cost)
  const recovery = {
    keyProof: keys.proof,
    answersProof: byAnswers.proof,
    cost,
    questionsBox: sealBox(io, keys, JSON.stringify(questions), 'recovery questions'),
    box: sealBox(io, byAnswers, base64.encode(loginKey)),
    recoveryKeyBox: sealBox(io, entryKeys(loginKey), recoveryKey, 'recovery key'),
  }
  return { recoveryKey, recovery }
}

export function makeTwoFactor(io: CoreIo, { loginKey }: Login) {
  const code = makeCode(io.random)
  return { codeProof: entryKeys(readCode(code)).proof, codeBox: sealBox(io, entryKeys(loginKey), code, 'two-factor code') }
}

export const showVoucher = ({ activates, created, ...voucher }: PendingVoucher) => ({ ...voucher, activates: new Date(activates), created: new Date(created) })

/** What the owner sees of recovery and two-factor. */
export function readProtection({ loginKey, record }: Login): Pick<ZelkAccount, 'otpKey' | 'otpResetDate' | 'pendingVouchers' | 'recoveryKey'> {
  const { recoveryKeyBox, twoFactor } = record
  const keys = entryKeys(loginKey)
  return {
    otpKey: openBox(keys, twoFactor?.codeBox, 'two-factor code') ?? undefined,
    otpResetDate: twoFactor?.resetDate == null ? undefined : new Date(twoFactor.resetDate),
    pendingVouchers: (twoFactor?.vouchers ?? []).map(showVoucher),
    recoveryKey: openBox(keys, recoveryKeyBox, 'recovery key') ?? undefined,
  }
}
