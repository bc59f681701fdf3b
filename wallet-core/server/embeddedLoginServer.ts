import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

import { PasswordError, UsernameError } from '../../core-shim/types/errors'
import type { CoreIo } from '../io'
import { makeAttempts } from './attempts'
import { embeddedLobbies } from './embeddedLobbies'
import type { LoginRecord, LoginServer, LoginWay } from './LoginServer'
import { twinRecords } from '../storage/twinRecords'

interface Login extends LoginRecord {
  proofHashes: { [way in LoginWay]?: string }
}

const hash = (proof: string) => bytesToHex(sha256(utf8ToBytes(proof)))
const hashAll = (proofs: { [way in LoginWay]?: string | null }) =>
  Object.fromEntries(Object.entries(proofs).map(([way, proof]) => [way, proof == null ? undefined : hash(proof)]))
const handOut = ({ proofHashes, ...record }: Login): LoginRecord => record

/** The login server as a part of the app. It keeps to what a server far away could do. */
export function embeddedLoginServer(io: CoreIo): LoginServer {
  const logins = twinRecords(io.store)
  const attempts = makeAttempts(io.store, io.now)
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
        const wait = await attempts.getWait(user, way)
        if (wait > 0) throw new PasswordError({ wait_seconds: wait })
        if (!isRight) {
          // Counted before the answer goes out: who ends the app early gains no further try.
          const nextWait = await attempts.addWrong(user, way)
          throw new PasswordError(nextWait > 0 ? { wait_seconds: nextWait } : undefined)
        }
        await attempts.forget(user, way)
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
        }
        await logins.write(nameOf(user), changed)
        return handOut(changed)
      }),
    ...embeddedLobbies(io),
  }
}
