import { bytesToHex } from '@noble/hashes/utils.js'

import { OtpError } from '../../core-shim/types/errors'
import type { CoreIo } from '../io'
import { hash } from './hash'
import type { DevicePass, LoginChange, LoginRecord } from './LoginServer'

interface Voucher {
  voucherId: string
  deviceHash: string
  deviceDescription?: string
  created: number
  activates: number
  decision?: 'approved' | 'rejected'
}

/** The server's side of a login's two-factor protection. */
export interface TwoFactor {
  codeHash: string
  codeBox: string
  resetToken: string
  resetDate?: number
  vouchers: Voucher[]
}

export const waitingTime = 7 * 24 * 60 * 60 * 1000

const isOpen = ({ activates, decision }: Voucher, now: number) => decision === 'approved' || (decision == null && activates <= now)
const makeToken = ({ random }: CoreIo) => bytesToHex(random(16))

/** The voucher's id begins with the user, so that a refused device can ask for it without a login. */
export const userOfVoucher = (voucherId: string) => voucherId.split('.')[0]

export function stateOfVoucher(twoFactor: TwoFactor | undefined, voucherId: string, deviceProof: string, now: number) {
  const voucher = twoFactor?.vouchers.find((one) => one.voucherId === voucherId && one.deviceHash === hash(deviceProof))
  if (voucher == null || isOpen(voucher, now)) return 'open'
  if (voucher.decision !== 'rejected') return 'waiting'
  return twoFactor?.resetDate == null ? 'denied' : 'resetting'
}

/** Lets a device in or says why not. What it changes must be kept first. */
export function checkDevice(io: CoreIo, user: string, loginId: string, twoFactor: TwoFactor, pass: DevicePass): { twoFactor: TwoFactor; refusal?: OtpError } {
  const now = io.now()
  const deviceHash = pass.deviceProof == null ? undefined : hash(pass.deviceProof)
  const own = twoFactor.vouchers.find((voucher) => voucher.deviceHash === deviceHash)
  if (pass.codeProof != null && hash(pass.codeProof) === twoFactor.codeHash) {
    // It no longer needs its voucher, which would let it in even without the code.
    return { twoFactor: own == null ? twoFactor : { ...twoFactor, vouchers: twoFactor.vouchers.filter((voucher) => voucher !== own) } }
  }
  if (own != null && isOpen(own, now)) return { twoFactor }

  const voucher =
    own ??
    (deviceHash == null
      ? undefined
      : { voucherId: `${user}.${makeToken(io)}`, deviceHash, deviceDescription: pass.deviceDescription, created: now, activates: now + waitingTime })
  const toText = (time: number | undefined) => (time == null ? undefined : new Date(time).toISOString())
  const refusal = new OtpError({
    login_id: loginId,
    otp_reset_auth: twoFactor.resetToken,
    otp_timeout_date: toText(twoFactor.resetDate),
    reason: 'otp',
    voucher_activates: voucher?.decision === 'rejected' ? undefined : toText(voucher?.activates),
    voucher_auth: pass.deviceProof,
    voucher_id: voucher?.voucherId,
  })
  return { twoFactor: voucher == null || voucher === own ? twoFactor : { ...twoFactor, vouchers: [...twoFactor.vouchers, voucher] }, refusal }
}

export function changeTwoFactor(io: CoreIo, old: TwoFactor | undefined, { twoFactor, cancelReset, proofs, vouchers }: LoginChange): TwoFactor | undefined {
  if (twoFactor === null) return
  if (twoFactor != null) return { codeHash: hash(twoFactor.codeProof), codeBox: twoFactor.codeBox, resetToken: makeToken(io), vouchers: [] }
  if (old == null) return
  return {
    ...old,
    resetDate: cancelReset ? undefined : old.resetDate,
    // Who was refused with the old password, or whose reset was denied, can't ask for one again.
    resetToken: cancelReset || proofs?.password != null ? makeToken(io) : old.resetToken,
    vouchers: old.vouchers.map((voucher) => ({ ...voucher, decision: vouchers?.[voucher.voucherId] ?? voucher.decision })),
  }
}

/** What the owner's devices get to see. */
export const showTwoFactor = ({ codeBox, resetDate, vouchers }: TwoFactor, now: number): LoginRecord['twoFactor'] => ({
  codeBox,
  resetDate,
  vouchers: vouchers
    .filter(({ activates, decision }) => decision == null && activates > now)
    // All devices of this server are in one place.
    .map(({ decision, deviceHash, ...voucher }) => ({ ...voucher, ip: '127.0.0.1', ipDescription: 'Local network' })),
})
