import type { AccountSetup } from './AccountSetup'
import type { Login } from '../logins/Login'
import type { Logins } from '../logins/makeLogins'

const pause = 5000

/** What the owner may do about recovery and two-factor. */
export const makeProtectionActions = (logins: Logins, login: Login) => ({
  changeRecovery: (questions: string[], answers: string[]) => logins.changeRecovery(login, questions, answers),
  deleteRecovery: () => logins.change(login, { recovery: null }),
  enableOtp: () => logins.enableOtp(login),
  disableOtp: () => logins.change(login, { twoFactor: null }),
  cancelOtpReset: () => logins.change(login, { cancelReset: true }),
  repairOtp: (otpKey: string) => logins.refresh(login, otpKey),
  approveVoucher: (voucherId: string) => logins.change(login, { vouchers: { [voucherId]: 'approved' } }),
  rejectVoucher: (voucherId: string) => logins.change(login, { vouchers: { [voucherId]: 'rejected' } }),
})

/** Asks the server again and again: another device may want to get in, or this one may have been locked out. */
export function followLogin({ logins, isPaused, onError }: AccountSetup, login: Login, onChange: () => void) {
  let timer: ReturnType<typeof setTimeout>
  let stopped = false
  let reported = false // an error is told once, until all is well again

  async function look() {
    try {
      if (isPaused()) return
      await logins.refresh(login)
      reported = false
    } catch (error) {
      if (stopped || reported || (error as Error).name === 'NetworkError') return
      reported = true
      onError(error as Error)
    }
  }
  function wait() {
    timer = setTimeout(async () => {
      await look()
      if (!stopped) wait()
    }, pause)
  }

  login.onRecord = onChange
  wait()
  return () => {
    stopped = true
    login.onRecord = undefined
    clearTimeout(timer)
  }
}
