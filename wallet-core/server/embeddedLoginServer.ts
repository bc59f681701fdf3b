import { NetworkError, PasswordError, UsernameError } from '../../core-shim/types/errors'
import type { CoreIo } from '../io'
import type { GuessableWay, Tries } from './attempts'
import { isAhead, waitAfter } from './attempts'
import { embeddedLobbies } from './embeddedLobbies'
import { hash } from './hash'
import type { DevicePass, LoginChange, LoginRecord, LoginServer, RecoverySetup } from './LoginServer'
import type { TwoFactor } from './twoFactor'
import { changeTwoFactor, checkDevice, showTwoFactor, stateOfVoucher, userOfVoucher, waitingTime } from './twoFactor'
import { twinRecords } from '../storage/twinRecords'

interface Login extends Pick<LoginRecord, 'loginId' | 'passwordCost' | 'boxes'> {
  proofHashes: { [way in GuessableWay | 'key']?: string }
  /** They stand in the login itself: who deletes them deletes the way in. */
  tries?: { [way in GuessableWay]?: Tries }
  recovery?: Omit<RecoverySetup, 'keyProof' | 'answersProof'> & { keyHash: string }
  twoFactor?: TwoFactor
}

const noTries: Tries = { wrong: 0, last: 0 }

const hashAll = (proofs: { [way: string]: string | null }) =>
  Object.fromEntries(Object.entries(proofs).map(([way, proof]) => [way, proof == null ? undefined : hash(proof)]))

function keepRecovery(recovery: RecoverySetup | null): Login['recovery'] {
  if (recovery == null) return
  const { keyProof, answersProof, ...setup } = recovery
  return { ...setup, keyHash: hash(keyProof) }
}

/** The login server as a part of the app. It keeps to what a server far away could do. */
export function embeddedLoginServer(io: CoreIo): LoginServer {
  const logins = twinRecords(io.store)
  const nameOf = (user: string) => `server/logins/${user}`

  async function find(user: string): Promise<Login | null> {
    const login = await logins.read<Login>(nameOf(user))
    const resetDate = login?.twoFactor?.resetDate
    return login != null && resetDate != null && resetDate <= io.now() ? { ...login, twoFactor: undefined } : login
  }
  async function read(user: string): Promise<Login> {
    const login = await find(user)
    if (login == null) throw new UsernameError('Account does not exist on server')
    return login
  }
  const isTaken = async (user: string) => (await find(user)) != null
  async function write(user: string, login: Login) {
    await logins.write(nameOf(user), login)
    return login
  }

  function checkKey({ proofHashes }: Login, proof: string) {
    if (proofHashes.key !== hash(proof)) throw new PasswordError()
  }
  /**
   * Counts the wrong tries. Whoever fills the device keeps them from being written: then nobody gets in with what is easy to guess,
   * while a password goes on opening the account.
   */
  async function checkGuess(user: string, login: Login, way: GuessableWay, proof: string): Promise<Login> {
    if (login.proofHashes[way] == null) throw new UsernameError('This way to log in is turned off')
    const isPassword = way === 'password'
    const withTries = (tries?: Tries): Login => ({ ...login, tries: { ...login.tries, [way]: tries } })
    const keep = (tries?: Tries) =>
      write(user, withTries(tries)).then(
        () => true,
        () => false,
      )
    const refuse = (tries: Tries) => {
      const wait = waitAfter(way, tries, io.now())
      return new PasswordError(wait > 0 ? { wait_seconds: wait } : undefined)
    }

    let known = login.tries?.[way] ?? noTries
    if (isAhead(known, io.now())) {
      known = { ...known, last: io.now() }
      if (!(await keep(known)) && isPassword) known = noTries // a wait that begins anew at each try would never end
    }
    if (waitAfter(way, known, io.now()) > 0) throw refuse(known)

    const isRight = login.proofHashes[way] === hash(proof)
    if (isPassword && isRight) {
      if (known.wrong > 0) await keep()
      return withTries()
    }
    // Counted before the answer goes out: who ends the app early gains no further try.
    const tries = { wrong: known.wrong + 1, last: io.now() }
    const isCounted = await keep(tries)
    if (!isCounted && !isPassword) throw new NetworkError('This try could not be counted. The device may be full.')
    if (!isRight) throw refuse(isCounted ? tries : known)
    await keep()
    return withTries()
  }
  /** Comes after the right secret: nobody else learns how two-factor stands, or makes the owner's devices ask. */
  async function admit(user: string, login: Login, pass: DevicePass): Promise<Login> {
    if (login.twoFactor == null) return login
    const { twoFactor, refusal } = checkDevice(io, user, login.loginId, login.twoFactor, pass)
    const changed = { ...login, twoFactor }
    if (twoFactor !== login.twoFactor) {
      try {
        await write(user, changed)
      } catch {
        // a full device keeps out nobody who may get in; who may not can still enter the code, but gets no voucher
        if (refusal != null) return await admit(user, login, { ...pass, deviceProof: undefined })
      }
    }
    if (refusal != null) throw refusal
    return changed
  }
  const handOut = ({ loginId, passwordCost, boxes, recovery, twoFactor }: Login): LoginRecord => ({
    loginId,
    passwordCost,
    boxes,
    recoveryKeyBox: recovery?.recoveryKeyBox,
    twoFactor: twoFactor == null ? undefined : showTwoFactor(twoFactor, io.now()),
  })

  function applyChange(login: Login, change: LoginChange): Login {
    const { proofs = {}, passwordCost = login.passwordCost, boxes, recovery } = change
    const newProofs = recovery === undefined ? proofs : { ...proofs, recovery: recovery?.answersProof ?? null }
    return {
      ...login,
      passwordCost,
      boxes: { ...login.boxes, ...boxes },
      proofHashes: { ...login.proofHashes, ...hashAll(newProofs) },
      tries: Object.fromEntries(Object.entries(login.tries ?? {}).filter(([way]) => !(way in newProofs))), // they were made for the old secret
      recovery: recovery === undefined ? login.recovery : keepRecovery(recovery),
      twoFactor: changeTwoFactor(io, login.twoFactor, change),
    }
  }

  async function readRecovery(user: string, keyProof: string) {
    const login = await read(user)
    if (login.recovery?.keyHash !== hash(keyProof)) throw new UsernameError('Account does not exist on server')
    return { login, recovery: login.recovery }
  }

  return {
    isTaken,
    create: async (user, { proofs, ...record }) =>
      await io.withLock(nameOf(user), async () => {
        if (await isTaken(user)) throw new UsernameError('Account already exists on server')
        const { loginId, passwordCost, boxes } = record
        await write(user, { loginId, passwordCost, boxes, proofHashes: hashAll(proofs) })
      }),
    fetchPasswordCost: async (user) => (await read(user)).passwordCost,
    logIn: async (user, way, proof, pass) =>
      await io.withLock(nameOf(user), async () => {
        const login = await read(user)
        if (way === 'key') checkKey(login, proof)
        return handOut(await admit(user, way === 'key' ? login : await checkGuess(user, login, way, proof), pass))
      }),
    change: async (user, keyProof, change, pass) =>
      await io.withLock(nameOf(user), async () => {
        const login = await read(user)
        checkKey(login, keyProof)
        return handOut(await write(user, applyChange(await admit(user, login, pass), change)))
      }),

    async fetchRecovery(user, keyProof) {
      const { cost, questionsBox } = (await readRecovery(user, keyProof)).recovery
      return { cost, questionsBox }
    },
    recover: async (user, { keyProof, answersProof }, pass) =>
      await io.withLock(nameOf(user), async () => {
        const { login, recovery } = await readRecovery(user, keyProof)
        return { record: handOut(await admit(user, await checkGuess(user, login, 'recovery', answersProof), pass)), box: recovery.box }
      }),

    async fetchVoucher(voucherId, deviceProof) {
      const { twoFactor } = await read(userOfVoucher(voucherId))
      return stateOfVoucher(twoFactor, voucherId, deviceProof, io.now())
    },
    requestReset: async (user, resetToken) =>
      await io.withLock(nameOf(user), async () => {
        const login = await read(user)
        if (login.twoFactor?.resetToken !== resetToken) throw new Error('This request is too old. Please log in again.')
        const resetDate = login.twoFactor.resetDate ?? io.now() + waitingTime
        await write(user, { ...login, twoFactor: { ...login.twoFactor, resetDate } })
        return resetDate
      }),
    fetchMessages: async (asked) =>
      await Promise.all(
        asked.map(async ({ user, loginId }) => {
          const login = await find(user)
          return login?.loginId === loginId ? { twoFactor: handOut(login).twoFactor } : undefined
        }),
      ),
    ...embeddedLobbies(io),
  }
}
