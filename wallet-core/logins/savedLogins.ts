import type { CoreIo } from '../io'
import type { KeyCost } from './keyCost'
import type { LoginRecord } from '../server/LoginServer'
import { keepDamaged } from '../storage/keepDamaged'

/** What this device remembers of a user. The app reads `username` and `loginId` from the same files. */
export interface SavedLogin {
  username: string
  loginId: string
  lastLogin: number // milliseconds
  /** A PIN is worth nothing without its salt. A phone keeps that in its keychain, and '' in the file. Absent while PIN login is off. */
  pinCost?: KeyCost
  /** For logins while the server can't be reached. */
  record: LoginRecord
}

const topic = 'logins'
const nameOf = (user: string) => `logins/${user}.json`
const saltOf = (user: string) => `pin.${user}`

export async function openSavedLogins({ store, keychain, watchOthers, tellOthers }: CoreIo, onChange: () => void) {
  let all = new Map<string, SavedLogin>()
  let changes = 0

  async function parse(name: string, text: string | null): Promise<SavedLogin | undefined> {
    if (text == null) return
    try {
      const saved: SavedLogin = JSON.parse(text)
      if (typeof saved.username === 'string' && typeof saved.record.loginId === 'string') return saved
    } catch {}
    await keepDamaged(store, name, text)
  }

  async function readAll() {
    const before = changes
    const names = await store.list('logins/')
    const texts = await store.readMany(names)
    const found = await Promise.all(
      texts.map(async (text, index): Promise<[string, SavedLogin | undefined]> => [names[index], await parse(names[index], text)]),
    )
    if (changes !== before) return await readAll() // what was read is old already
    all = new Map(found.filter((entry): entry is [string, SavedLogin] => entry[1] != null))
  }
  function change(name: string, saved?: SavedLogin) {
    changes++
    if (saved == null) all.delete(name)
    else all.set(name, saved)
    tellOthers?.(topic)
    onChange()
  }

  await readAll()
  const stop = watchOthers?.((changed) => {
    if (changed === topic) readAll().then(onChange, () => {}) // the next news tries again
  })

  // A keychain fails while the phone is locked. What it is known to hold is neither asked for in vain nor written again.
  const salts = new Map<string, string>()

  async function findSalt(user: string) {
    const salt = await keychain?.get(saltOf(user)).catch(() => salts.get(user))
    if (salt == null) salts.delete(user)
    else salts.set(user, salt)
    return salt
  }
  /** Without the keychain's help there's no PIN login here, but the other ways go on. */
  async function hide(user: string, pinCost: KeyCost | undefined) {
    if (keychain == null || pinCost == null) return pinCost
    try {
      if (salts.get(user) !== pinCost.salt) await keychain.set(saltOf(user), pinCost.salt)
      salts.set(user, pinCost.salt)
      return { ...pinCost, salt: '' }
    } catch {}
  }

  return {
    async read(user: string): Promise<SavedLogin | undefined> {
      const saved = await parse(nameOf(user), await store.read(nameOf(user)))
      if (saved?.pinCost == null || saved.pinCost.salt !== '') return saved
      const salt = await findSalt(user)
      return { ...saved, pinCost: salt == null ? undefined : { ...saved.pinCost, salt } }
    },
    /** Latest first. */
    list: () => [...all.values()].sort((a, b) => b.lastLogin - a.lastLogin),
    async write(user: string, saved: SavedLogin) {
      await store.write(nameOf(user), JSON.stringify({ ...saved, pinCost: await hide(user, saved.pinCost) }))
      change(nameOf(user), saved)
    },
    async remove(user: string) {
      await store.remove(nameOf(user))
      salts.delete(user)
      await keychain?.remove(saltOf(user)).catch(() => {}) // a salt alone opens nothing
      change(nameOf(user))
    },
    close: () => stop?.(),
  }
}
export type SavedLogins = Awaited<ReturnType<typeof openSavedLogins>>
