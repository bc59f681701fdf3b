import { x25519 } from '@noble/curves/ed25519.js'
import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, concatBytes } from '@noble/hashes/utils.js'
import { base64 } from '@scure/base'

import type { CoreIo } from '../io'
import { deriveKey, seal, unseal } from '../storage/sealing'

export interface LobbyKeys {
  lobbyId: string
  publicKey: string
  secretKey: Uint8Array
}

/** The id is made from the key, so a server can't put a key of its own in its place. */
export const lobbyIdOf = (publicKey: string) => bytesToHex(sha256(base64.decode(publicKey))).slice(0, 32)

export function makeLobbyKeys(random: CoreIo['random']): LobbyKeys {
  const secretKey = random(32)
  const publicKey = base64.encode(x25519.getPublicKey(secretKey))
  return { lobbyId: lobbyIdOf(publicKey), publicKey, secretKey }
}

const sharedKey = (secretKey: Uint8Array, otherKey: Uint8Array, keys: Uint8Array[]) =>
  deriveKey(concatBytes(x25519.getSharedSecret(secretKey, otherKey), ...keys), 'lobby')

/** Only the device that opened the lobby can read the answer. */
export function sealAnswer(random: CoreIo['random'], publicKey: string, text: string): string {
  const asker = base64.decode(publicKey)
  const own = random(32)
  const ownPublic = x25519.getPublicKey(own)
  return `${base64.encode(ownPublic)} ${seal(random, sharedKey(own, asker, [ownPublic, asker]), 'answer', text)}`
}

export function openAnswer({ secretKey, publicKey }: LobbyKeys, answer: string): string | null {
  const [sender, box] = answer.split(' ')
  const senderKey = base64.decode(sender)
  return unseal(sharedKey(secretKey, senderKey, [senderKey, base64.decode(publicKey)]), 'answer', box)
}

/** What lets another device in. */
export interface LobbyApproval {
  username: string
  loginKey: string // base64
  otpKey?: string // the two-factor code, if there is one
}

/** Nothing for an answer that isn't one: whoever sees the lobby's id may send any text. */
export function openApproval(keys: LobbyKeys, answer: string): LobbyApproval | undefined {
  try {
    const { username, loginKey, otpKey } = JSON.parse(openAnswer(keys, answer) ?? '{}')
    if (typeof username === 'string' && typeof loginKey === 'string') return { username, loginKey, otpKey: otpKey == null ? undefined : String(otpKey) }
  } catch {}
}
