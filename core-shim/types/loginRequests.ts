import type { ZelkAccount } from './account'
import type { Watch } from './root'

export interface ZelkPendingLogin {
  readonly id: string // goes into a link's path; another device passes it to fetchLobby
  readonly state: 'pending' | 'started' | 'done' | 'error'
  readonly username?: string // from 'started' on
  readonly account?: ZelkAccount // with 'done'
  readonly error?: Error // with 'error'
  watch: Watch<ZelkPendingLogin, 'state' | 'username' | 'account' | 'error'>
  cancelRequest(): Promise<void> // also called after 'done'
}

export interface ZelkLobby {
  loginRequest?: {
    appId: string // '' asks for the whole account
    displayName: string
    displayImageUrl?: string
    approve(): Promise<void> // message contains "Could not reach" when the server is silent
  }
}

export interface ZelkLoginMessages {
  loginId: string // base64
  otpResetPending: boolean
  pendingVouchers: ZelkPendingVoucher[]
  recovery2Corrupt: boolean
}
export interface ZelkPendingVoucher {
  // a login from another device that waits for approval
  voucherId: string
  activates: Date
  created: Date
  ip: string
  ipDescription: string
  deviceDescription?: string
}
