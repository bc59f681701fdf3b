import type { KeyCost } from '../logins/keyCost'

export type LoginWay = 'key' | 'password' | 'pin'

/** What the server hands out to whoever proves to own the login. It can't open the boxes itself. */
export interface LoginRecord {
  loginId: string // base64
  passwordCost: KeyCost
  boxes: { [name: string]: string }
  /** Present while two-factor is on. */
  twoFactor?: { codeBox: string; resetDate?: number; vouchers: PendingVoucher[] }
  /** Present while recovery is set up. */
  recoveryKeyBox?: string
}
export interface LoginChange {
  proofs?: { [way in LoginWay]?: string | null } // null closes this way in
  passwordCost?: KeyCost
  boxes?: { [name: string]: string }
  recovery?: RecoverySetup | null
  twoFactor?: { codeProof: string; codeBox: string } | null
  cancelReset?: boolean
  vouchers?: { [voucherId: string]: 'approved' | 'rejected' }
}

/** Whoever has the recovery key may read the questions; `box` is for those alone who also know the answers. */
export interface RecoverySetup {
  keyProof: string
  answersProof: string
  cost: KeyCost
  questionsBox: string
  box: string
  recoveryKeyBox: string
}

/** A refused device that will be let in unless the owner denies it. Times in milliseconds. */
export interface PendingVoucher {
  voucherId: string
  created: number
  activates: number
  ip: string
  ipDescription: string
  deviceDescription?: string
}

/** By this the server tells a user's devices apart. */
export interface DevicePass {
  deviceProof?: string // base64; without it a device can't be given a voucher
  deviceDescription?: string
  /** Proves to know the two-factor code. */
  codeProof?: string
}

/** A place where two devices meet: one asks, the other answers. */
export interface LobbyRequest {
  publicKey: string // base64; answers are sealed for it
  appId: string
  displayName: string
  displayImageUrl?: string
}

/**
 * All that devices leave to a server. Users are known to it by the hash of their name.
 * Whatever takes a pass rejects with an OtpError when two-factor keeps the device out, but only after the right secret.
 */
export interface LoginServer {
  isTaken(user: string): Promise<boolean>
  /** Rejects with a UsernameError when the name is taken. */
  create(user: string, login: LoginRecord & Required<Pick<LoginChange, 'proofs'>>): Promise<void>
  /** The server tells this to everybody: a device needs it before it can prove anything. */
  fetchPasswordCost(user: string): Promise<KeyCost>
  /** Rejects with a PasswordError, which may tell to wait. */
  logIn(user: string, way: LoginWay, proof: string, pass: DevicePass): Promise<LoginRecord>
  change(user: string, keyProof: string, change: LoginChange, pass: DevicePass): Promise<LoginRecord>

  /** Rejects with a UsernameError when the recovery key isn't this user's. */
  fetchRecovery(user: string, keyProof: string): Promise<Pick<RecoverySetup, 'cost' | 'questionsBox'>>
  recover(user: string, proofs: Pick<RecoverySetup, 'keyProof' | 'answersProof'>, pass: DevicePass): Promise<{ record: LoginRecord; box: string }>

  /** How a refused device stands now. "open": it's worth another try. "resetting": it was denied, and only the reset will let it in. */
  fetchVoucher(voucherId: string, deviceProof: string): Promise<'open' | 'waiting' | 'denied' | 'resetting'>
  /** Two-factor will end, unless the owner objects. Resolves with the time, in milliseconds. */
  requestReset(user: string, resetToken: string): Promise<number>
  /** What waits for the owners of these logins, in their order. Nothing for a login that the server doesn't know. */
  fetchMessages(logins: Array<{ user: string; loginId: string }>): Promise<Array<Pick<LoginRecord, 'twoFactor'> | undefined>>

  openLobby(lobbyId: string, request: LobbyRequest): Promise<void>
  fetchLobby(lobbyId: string): Promise<{ request: LobbyRequest; answers: string[] }>
  answerLobby(lobbyId: string, answer: string): Promise<void>
  closeLobby(lobbyId: string): Promise<void>
}
