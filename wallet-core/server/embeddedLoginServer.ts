import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

import { PasswordError, UsernameError } from '../../core-shim/types/errors'
import type { CoreIo } from '../io'
import type { GuessableWay, Tries } from './attempts'
import { isAhead, waitAfter } from './attempts'
import { embeddedLobbies } from './embeddedLobbies'
import type { LoginRecord, LoginServer, LoginWay } from './LoginServer'
import { twinRecords } from '../storage/twinRecords'

interface Login extends LoginRecord {
  proofHashes: { [way in LoginWay]?: string }
  /** They stand in the login itself: who deletes them deletes the way in. */
  tries?: { [way in GuessableWay]?: Tries }
}

const hash = (proof: string) => bytesToHex(sha256(utf8ToBytes(proof)))
const hashAll = (proofs: { [way in LoginWay]?: string | null }) =>
  Object.fromEntries(Object.entries(proofs).map(([way, proof]) => [way, proof == null ? undefined : hash(proof)]))
const handOut = ({ proofHashes, tries, ...record }: Login): LoginRecord => record

/** The login server as a part of the app. It keeps to what a server far away could do. */
export function embeddedLoginServer(io: CoreIo): LoginServer {
  const logins = twinRecords(io.store)
  const nameOf = (user: string) => `server/logins/${user}`

  async function read(user: string): Promise<Login> {
    const login = await logins.read<Login>(nameOf(user))
    if (login == null) throw new UsernameError('Account does not exist on server')
    return login
  }
  const isTaken = async (user: string) => (await logins.read(nameOf(user))) != null

  return {
    isTaken,
    create: async (user, { proofs, ...record }) =>
      await io.withLock(nameOf(user), async () => {
        if (await isTaken(user)) throw new UsernameError('Account already exists on server')
        await logins.write(nameOf(user), { ...record, proofHashes: hashAll(proofs) })
      }),
    fetchPasswordCost: async (user) => (await read(user)).passwordCost,
    logIn: async (user, way, proof) =>
      await io.withLock(nameOf(user), async () => {
        const login = await read(user)
        const isRight = login.proofHashes[way] === hash(proof)
        if (way === 'key') {
          if (!isRight) throw new PasswordError()
          return handOut(login)
        }
        if (login.proofHashes[way] == null) throw new UsernameError('This way to log in is turned off')
        let known = login.tries?.[way] ?? { wrong: 0, last: 0 }
        const refuse = (tries: Tries) => {
          const wait = waitAfter(way, tries, io.now())
          return new PasswordError(wait > 0 ? { wait_seconds: wait } : undefined)
        }
        const setTries = (tries?: Tries) => logins.write(nameOf(user), { ...login, tries: { ...login.tries, [way]: tries } })

        if (isAhead(known, io.now())) {
          known = { ...known, last: io.now() }
          await setTries(known)
        }
        if (waitAfter(way, known, io.now()) > 0) throw refuse(known)
        if (!isRight) {
          // Counted before the answer goes out: who ends the app early gains no further try.
          const tries = { wrong: known.wrong + 1, last: io.now() }
          await setTries(tries)
          throw refuse(tries)
        }
        if (known.wrong > 0) await setTries()
        return handOut(login)
      }),
    change: async (user, keyProof, { proofs = {}, boxes, ...rest }) =>
      await io.withLock(nameOf(user), async () => {
        const login = await read(user)
        if (login.proofHashes.key !== hash(keyProof)) throw new PasswordError()
        const changed: Login = {
          ...login,
          ...rest,
          boxes: { ...login.boxes, ...boxes },
          proofHashes: { ...login.proofHashes, ...hashAll(proofs) },
          tries: Object.fromEntries(Object.entries(login.tries ?? {}).filter(([way]) => !(way in proofs))), // they were made for the old secret
        }
        await logins.write(nameOf(user), changed)
        return handOut(changed)
      }),
    ...embeddedLobbies(io),
  }
}
