import { base64 } from '@scure/base'

import { PasswordError, UsernameError } from '../../core-shim/types/errors'
import type { CoreIo } from '../io'
import { passwordEntry, pinEntry, pinSwitch, readPinSettings } from './entries'
import type { EntryKeys } from './entryKeys'
import { entryKeys, openBox, sealBox, slowEntryKeys } from './entryKeys'
import { checkKeyCost } from './keyCost'
import type { Login } from './Login'
import { cleanName, userOf } from './Login'
import type { SavedLogins } from './savedLogins'
import type { LoginChange, LoginServer, LoginWay } from '../server/LoginServer'

function readLoginKey(text: string): Uint8Array {
  try {
    const key = base64.decode(text)
    if (key.length === 32) return key
  } catch {}
  throw new PasswordError(undefined, 'Invalid login key')
}

/** The answer of the server or, while it can't be reached, what this device knows. */
async function orSaved<T>(answer: Promise<T>, readSaved: () => Promise<T | undefined>): Promise<T> {
  try {
    return await answer
  } catch (error) {
    if ((error as Error).name !== 'NetworkError') throw error
    const known = await readSaved()
    if (known == null) throw error
    return known
  }
}

/** The ways into an account, and what its owner may change about them. */
export function makeLogins(io: CoreIo, server: LoginServer, saved: SavedLogins, onError: (error: Error) => void) {
  const readSavedRecord = async (user: string) => (await saved.read(user))?.record

  /** The server has agreed by now: what this device can't remember is no reason to call it a failure. */
  async function remember(login: Login) {
    const { username, user, record, since } = login
    const pin = readPinSettings(login)
    const pinCost = pin?.enabled ? pin.cost : undefined
    await saved.write(user, { username, loginId: record.loginId, lastLogin: since, pinCost, record }).catch(onError)
    return login
  }

  async function enter(username: string, way: LoginWay, keys: EntryKeys): Promise<Login> {
    const user = userOf(username)
    const answer = server.logIn(user, way, keys.proof)
    // Offline nobody counts the tries, so a PIN needs the server.
    const record = way === 'pin' ? await answer : await orSaved(answer, () => readSavedRecord(user))
    const loginKey = openBox(keys, record.boxes[way])
    if (loginKey == null) throw new PasswordError()
    return await remember({ username: cleanName(username), user, loginKey: readLoginKey(loginKey), record, since: io.now() })
  }

  async function change(login: Login, changes: LoginChange) {
    login.record = await server.change(login.user, entryKeys(login.loginKey).proof, changes)
    await remember(login)
  }

  /** The login as it stands now: another device may have changed it. */
  const fetchRecord = ({ user, loginKey }: Login) => server.logIn(user, 'key', entryKeys(loginKey).proof)

  /** Whether a text opens a box. */
  async function opens(login: Login, box: string, deriveKeys: () => Promise<EntryKeys> | undefined) {
    login.record = await orSaved(fetchRecord(login), async () => login.record)
    const keys = await deriveKeys()
    return keys != null && openBox(keys, login.record.boxes[box]) != null
  }

  return {
    async create(username: string, password: string, pin: string): Promise<Login> {
      const user = userOf(username)
      if (cleanName(username) === '') throw new UsernameError('Please enter a username')
      if (await server.isTaken(user)) throw new UsernameError('Account already exists on server')
      const loginKey = io.random(32)
      const keys = entryKeys(loginKey)
      const { passwordCost, ...byPassword } = await passwordEntry(io, loginKey, password)
      const byPin = await pinEntry(io, loginKey, passwordCost, pin, true)
      const record = {
        loginId: base64.encode(io.random(32)),
        passwordCost,
        boxes: { key: sealBox(io, keys, base64.encode(loginKey)), ...byPassword.boxes, ...byPin.boxes },
      }
      await server.create(user, { ...record, proofs: { key: keys.proof, ...byPassword.proofs, ...byPin.proofs } })
      return await remember({ username: cleanName(username), user, loginKey, record, since: io.now() })
    },

    async enterWithPassword(username: string, password: string) {
      const user = userOf(username)
      const cost = await orSaved(server.fetchPasswordCost(user), async () => (await readSavedRecord(user))?.passwordCost)
      return await enter(username, 'password', await slowEntryKeys(io, password, checkKeyCost(cost)))
    },
    async enterWithPin(username: string, pin: string) {
      const pinCost = (await saved.read(userOf(username)))?.pinCost
      if (pinCost == null) throw new UsernameError('PIN login is not enabled for this account')
      return await enter(username, 'pin', await slowEntryKeys(io, pin, pinCost))
    },
    enterWithKey: async (username: string, loginKey: string) => await enter(username, 'key', entryKeys(readLoginKey(loginKey))),

    isPassword: (login: Login, password: string) => opens(login, 'password', () => slowEntryKeys(io, password, checkKeyCost(login.record.passwordCost))),
    isPin: (login: Login, pin: string) =>
      opens(login, 'pin', () => {
        const settings = readPinSettings(login)
        return settings == null ? undefined : slowEntryKeys(io, pin, settings.cost)
      }),

    changePassword: async (login: Login, password: string) => await change(login, await passwordEntry(io, login.loginKey, password)),
    // One after the other: the PIN and its settings only work together.
    changePin: async (login: Login, { pin, enableLogin }: { pin?: string; enableLogin?: boolean }) =>
      await io.withLock(`pin ${login.user}`, async () => {
        login.record = await fetchRecord(login)
        const enabled = enableLogin ?? readPinSettings(login)?.enabled ?? true
        if (pin != null) await change(login, await pinEntry(io, login.loginKey, checkKeyCost(login.record.passwordCost), pin, enabled))
        else await change(login, pinSwitch(io, login, enabled))
      }),
  }
}
export type Logins = ReturnType<typeof makeLogins>
