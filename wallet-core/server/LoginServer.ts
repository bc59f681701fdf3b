import type { KeyCost } from '../logins/keyCost'

export type LoginWay = 'key' | 'password' | 'pin'

/** What the server hands out to whoever proves to own the login. It can't open the boxes itself. */
export interface LoginRecord {
  loginId: string // base64
  passwordCost: KeyCost
  boxes: { [name: string]: string }
}
export interface LoginChange {
  proofs?: { [way in LoginWay]?: string | null } // null closes this way in
  passwordCost?: KeyCost
  boxes?: { [name: string]: string }
}

/** A place where two devices meet: one asks, the other answers. */
export interface LobbyRequest {
  publicKey: string // base64; answers are sealed for it
  appId: string
  displayName: string
  displayImageUrl?: string
}

/** All that devices leave to a server. Users are known to it by the hash of their name. */
export interface LoginServer {
  isTaken(user: string): Promise<boolean>
  /** Rejects with a UsernameError when the name is taken. */
  create(user: string, login: LoginRecord & Required<Pick<LoginChange, 'proofs'>>): Promise<void>
  /** The server tells this to everybody: a device needs it before it can prove anything. */
  fetchPasswordCost(user: string): Promise<KeyCost>
  /** Rejects with a PasswordError, which may tell to wait. */
  logIn(user: string, way: LoginWay, proof: string): Promise<LoginRecord>
  change(user: string, keyProof: string, change: LoginChange): Promise<LoginRecord>

  openLobby(lobbyId: string, request: LobbyRequest): Promise<void>
  fetchLobby(lobbyId: string): Promise<{ request: LobbyRequest; answers: string[] }>
  answerLobby(lobbyId: string, answer: string): Promise<void>
  closeLobby(lobbyId: string): Promise<void>
}
