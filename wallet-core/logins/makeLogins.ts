import { base64 } from '@scure/base'

import { PasswordError, UsernameError } from '../../core-shim/types/errors'
import type { CoreIo } from '../io'
import { readCode } from './codes'
import { makeDeviceSecrets } from './deviceSecrets'
import { makePinCost, passwordEntry, pinEntry, pinSwitch, readPinSettings } from './entries'
import type { EntryKeys } from './entryKeys'
import { entryKeys, openBox, sealBox, slowEntryKeys } from './entryKeys'
import { checkKeyCost } from './keyCost'
import type { Login } from './Login'
import { cleanName, userOf } from './Login'
import { answerKeys, makeTwoFactor, readProtection, recoveryEntry, recoveryKeys } from './protection'
import type { SavedLogins } from './savedLogins'
import { waitAfter } from '../server/attempts'
import type { DevicePass, LoginChange, LoginRecord, LoginServer, LoginWay } from '../server/LoginServer'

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

interface Setup {
  io: CoreIo
  server: LoginServer
  saved: SavedLogins
  deviceDescription: string
  onError(error: Error): void
}

/** The ways into an account, and what its owner may change about them. */
export function makeLogins({ io, server, saved, deviceDescription, onError }: Setup) {
  const secrets = makeDeviceSecrets(io)
  let questions = 0
  const readSavedRecord = async (user: string) => (await saved.read(user))?.record

  /** The server has agreed by now: what this device can't remember is no reason to call it a failure. */
  async function remember(login: Login) {
    const { username, user, record, since } = login
    const pin = readPinSettings(login)
    const pinCost = pin?.enabled ? pin.cost : undefined
    await saved.write(user, { username, loginId: record.loginId, lastLogin: since, pinCost, record }).catch(onError)
    return login
  }

  /** Asks as this device, or with a code that was typed. */
  async function ask<T>(user: string, question: (pass: DevicePass) => Promise<T>, code?: string): Promise<T> {
    const typed = code == null ? undefined : entryKeys(readCode(code)).proof
    const secret = await secrets.read(user)
    try {
      return await question({ deviceDescription, ...secret, codeProof: typed ?? secret.codeProof })
    } catch (error) {
      if ((error as Error).name !== 'OtpError' || typed != null) throw error
      const newer = await secrets.read(user) // another copy of the app may have got the code meanwhile
      if (newer.codeProof === secret.codeProof) throw error
      return await question({ deviceDescription, ...newer })
    }
  }

  /** Takes over what the server says. Whoever was let in for another reason gets the two-factor code too, and needs no more help. */
  async function accept(login: Login, record: LoginRecord) {
    login.record = record
    login.onRecord?.()
    const code = readProtection(login).otpKey
    if (code != null) await secrets.saveCode(login.user, entryKeys(readCode(code)).proof).catch(() => {}) // the next answer tries again
  }

  async function open(username: string, record: LoginRecord, loginKey: string | null): Promise<Login> {
    if (loginKey == null) throw new PasswordError()
    const login = { username: cleanName(username), user: userOf(username), loginKey: readLoginKey(loginKey), record, since: io.now() }
    await accept(login, record)
    return await remember(login)
  }

  async function enter(username: string, way: LoginWay, keys: EntryKeys, code?: string): Promise<Login> {
    const user = userOf(username)
    const answer = ask(user, (pass) => server.logIn(user, way, keys.proof, pass), code)
    // Offline nobody counts the tries, so a PIN needs the server.
    const record = way === 'pin' ? await answer : await orSaved(answer, () => readSavedRecord(user))
    return await open(username, record, openBox(keys, record.boxes[way]))
  }

  /** Answers may overtake each other: an older one never replaces a newer one. */
  async function update(login: Login, question: (keyProof: string, pass: DevicePass) => Promise<LoginRecord>, code?: string) {
    const number = ++questions
    const record = await ask(login.user, (pass) => question(entryKeys(login.loginKey).proof, pass), code)
    if (number < (login.answered ?? 0)) return
    login.answered = number
    await accept(login, record)
  }
  async function change(login: Login, changes: LoginChange) {
    await update(login, (keyProof, pass) => server.change(login.user, keyProof, changes, pass))
    await remember(login)
  }
  /** The login as it stands now: another device may have changed it. */
  const refresh = (login: Login, code?: string) => update(login, (keyProof, pass) => server.logIn(login.user, 'key', keyProof, pass), code)

  /** Tells whether the server could be reached. It may also refuse this device, which then goes on with what it knows. */
  async function tryRefresh(login: Login): Promise<boolean> {
    try {
      await refresh(login)
      return true
    } catch (error) {
      const { name } = error as Error
      if (name !== 'NetworkError' && name !== 'OtpError') throw error
      return name === 'OtpError'
    }
  }
  /** The server alone wouldn't do: it counts nothing offline or while PIN login is off, and begins anew when that is switched on. Anybody in the open account can do both. */
  function checkPinWait({ wrongPins }: Login) {
    const wait = wrongPins == null ? 0 : waitAfter('pin', wrongPins, io.elapsed())
    if (wait > 0) throw new PasswordError({ wait_seconds: wait })
  }
  /** False when the server knows that this isn't the PIN. It counts the wrong ones, and rejects once there is a time to wait. */
  async function isPossiblePin(login: Login, { proof }: EntryKeys): Promise<boolean> {
    try {
      await ask(login.user, (pass) => server.logIn(login.user, 'pin', proof, pass))
      return true
    } catch (error) {
      const { name, wait } = error as PasswordError
      if (name === 'PasswordError' && wait == null) return false
      // An OtpError comes after the right PIN alone. A UsernameError means that PIN login is off: then the server knows no PIN.
      if (name === 'OtpError' || name === 'UsernameError') return true
      throw error
    }
  }

  return {
    async create(username: string, password: string, pin: string): Promise<Login> {
      const user = userOf(username)
      if (cleanName(username) === '') throw new UsernameError('Please enter a username')
      if (await server.isTaken(user)) throw new UsernameError('Account already exists on server')
      const loginKey = io.random(32)
      const keys = entryKeys(loginKey)
      const { passwordCost, ...byPassword } = await passwordEntry(io, loginKey, password)
      const byPin = await pinEntry(io, loginKey, makePinCost(io, passwordCost), pin, true)
      const record = {
        loginId: base64.encode(io.random(32)),
        passwordCost,
        boxes: { key: sealBox(io, keys, base64.encode(loginKey)), ...byPassword.boxes, ...byPin.boxes },
      }
      await server.create(user, { ...record, proofs: { key: keys.proof, ...byPassword.proofs, ...byPin.proofs } })
      return await remember({ username: cleanName(username), user, loginKey, record, since: io.now() })
    },

    async enterWithPassword(username: string, password: string, code?: string) {
      const user = userOf(username)
      const cost = await orSaved(server.fetchPasswordCost(user), async () => (await readSavedRecord(user))?.passwordCost)
      return await enter(username, 'password', await slowEntryKeys(io, password, checkKeyCost(cost)), code)
    },
    async enterWithPin(username: string, pin: string, code?: string) {
      const pinCost = (await saved.read(userOf(username)))?.pinCost
      if (pinCost == null) throw new UsernameError('PIN login is not enabled for this account')
      return await enter(username, 'pin', await slowEntryKeys(io, pin, pinCost), code)
    },
    enterWithKey: async (username: string, loginKey: string, code?: string) => await enter(username, 'key', entryKeys(readLoginKey(loginKey)), code),
    async enterWithRecovery(username: string, recoveryKey: string, answers: string[], code?: string) {
      const user = userOf(username)
      const { proof: keyProof } = recoveryKeys(recoveryKey)
      const { cost } = await server.fetchRecovery(user, keyProof)
      const keys = await answerKeys(io, recoveryKey, answers, checkKeyCost(cost))
      const { record, box } = await ask(user, (pass) => server.recover(user, { keyProof, answersProof: keys.proof }, pass), code)
      return await open(username, record, openBox(keys, box))
    },
    async fetchQuestions(username: string, recoveryKey: string): Promise<string[]> {
      const keys = recoveryKeys(recoveryKey)
      const { questionsBox } = await server.fetchRecovery(userOf(username), keys.proof)
      return JSON.parse(openBox(keys, questionsBox, 'recovery questions') ?? '[]')
    },

    async isPassword(login: Login, password: string) {
      await tryRefresh(login)
      const keys = await slowEntryKeys(io, password, checkKeyCost(login.record.passwordCost))
      return openBox(keys, login.record.boxes.password) != null
    },
    async isPin(login: Login, pin: string) {
      checkPinWait(login)
      const isOnline = await tryRefresh(login)
      const settings = readPinSettings(login)
      if (settings == null) return false
      const keys = await slowEntryKeys(io, pin, settings.cost)
      const opensBox = openBox(keys, login.record.boxes.pin) != null
      if (!opensBox) login.wrongPins = { wrong: (login.wrongPins?.wrong ?? 0) + 1, last: io.elapsed() }
      const isRight = (!isOnline || (await isPossiblePin(login, keys))) && opensBox
      if (isRight) login.wrongPins = undefined
      checkPinWait(login)
      return isRight
    },

    changePassword: async (login: Login, password: string) => await change(login, await passwordEntry(io, login.loginKey, password)),
    // One after the other: the PIN and its settings only work together.
    changePin: async (login: Login, { pin, enableLogin }: { pin?: string; enableLogin?: boolean }) =>
      await io.withLock(`pin ${login.user}`, async () => {
        await refresh(login)
        const settings = readPinSettings(login)
        const enabled = enableLogin ?? settings?.enabled ?? true
        if (pin == null) return await change(login, pinSwitch(io, login, enabled))
        // The owner's other devices only know the old cost: with another one they would refuse the new PIN.
        const cost = settings?.cost ?? makePinCost(io, checkKeyCost(login.record.passwordCost))
        await change(login, await pinEntry(io, login.loginKey, cost, pin, enabled))
        login.wrongPins = undefined // they were made for the old one
      }),

    refresh,
    change,
    changeRecovery: async (login: Login, questions: string[], answers: string[]) =>
      await io.withLock(`recovery ${login.user}`, async () => {
        await refresh(login)
        const { recoveryKey, recovery } = await recoveryEntry(io, login, questions, answers)
        await change(login, { recovery })
        return recoveryKey
      }),
    enableOtp: async (login: Login) =>
      await io.withLock(`two-factor ${login.user}`, async () => {
        await refresh(login)
        if (login.record.twoFactor != null) return // another device was first
        const { codeProof, codeBox } = makeTwoFactor(io, login)
        // Kept first, or a device that can't keep it would lock its owner out.
        await secrets.saveCode(login.user, codeProof)
        await change(login, { twoFactor: { codeProof, codeBox } })
      }),
    forgetDevice: secrets.remove,
  }
}
export type Logins = ReturnType<typeof makeLogins>
