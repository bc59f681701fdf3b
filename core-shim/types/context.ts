import type { ZelkAccount } from './account'
import type { OtpError } from './errors'
import type { ZelkLoginMessages, ZelkPendingLogin } from './loginRequests'
import type { Unsubscribe, Watch, ZelkLogSettings } from './root'

export interface ZelkAccountOptions {
  pauseWallets?: boolean // the app's logins pass true
  otp?: string // typed two-factor code
  otpKey?: string // the same code again
}

export interface ZelkContext {
  readonly appId: string
  readonly paused: boolean
  readonly localUsers: Array<{ username: string; keyLoginEnabled: boolean; lastLogin?: Date }>
  readonly logSettings: ZelkLogSettings
  watch: Watch<ZelkContext, 'paused' | 'localUsers' | 'logSettings'>
  on(event: 'close', callback: () => void): Unsubscribe
  on(event: 'error', callback: (error: Error) => void): Unsubscribe // background failures
  // Asked for only when a pending login has no `state`. Ours always has one: never emitted.
  on(event: 'login' | 'loginStart' | 'loginError', callback: (value: any) => void): Unsubscribe
  changePaused(paused: boolean, options?: { secondsDelay?: number }): Promise<void> // a later call replaces a waiting one
  changeLogSettings(settings: ZelkLogSettings): Promise<void> // replaces the whole record

  usernameAvailable(username: string): Promise<boolean>
  checkPasswordRules(password: string): {
    // answers at once; at least 10 characters
    passed: boolean
    tooShort: boolean
    noLowerCase: boolean
    noUpperCase: boolean
    noNumber: boolean
    secondsToCrack: number // not shown
  }
  createAccount(username: string, password: string, pin: string, options?: ZelkAccountOptions): Promise<ZelkAccount>
  loginWithPassword(username: string, password: string, options?: ZelkAccountOptions): Promise<ZelkAccount>
  loginWithPIN(username: string, pin: string, options?: ZelkAccountOptions): Promise<ZelkAccount>
  loginWithKey(username: string, loginKey: string, options?: ZelkAccountOptions): Promise<ZelkAccount>
  loginWithRecovery2(recoveryKey: string, username: string, answers: string[], options?: ZelkAccountOptions): Promise<ZelkAccount>
  fetchRecovery2Questions(recoveryKey: string, username: string): Promise<string[]> // two, in saved order
  pinLoginEnabled(username: string): Promise<boolean> // false for an unknown user
  deleteLocalAccount(username: string): Promise<void>
  fetchLoginMessages(): Promise<{ [username: string]: ZelkLoginMessages }>
  requestZelkLogin(options: ZelkAccountOptions & { displayName: string; displayImageUrl?: string }): Promise<ZelkPendingLogin>

  // They serve the two-factor screens.
  /** True once the refused login is worth another try. The dates are those that its user waits for. */
  hasReadyVoucher(refusal: Pick<OtpError, 'resetDate' | 'voucherActivates' | 'voucherAuth' | 'voucherId'>): Promise<boolean>
  requestOtpReset(username: string, resetToken: string): Promise<Date> // the reset date
}
