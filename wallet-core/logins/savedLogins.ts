import type { CoreIo } from '../io'
import type { KeyCost } from './keyCost'
import type { LoginRecord } from '../server/LoginServer'
import { keepDamaged } from '../storage/keepDamaged'

/** What this device remembers of a user. The app reads `username` and `loginId` from the same files. */
export interface SavedLogin {
  username: string
  loginId: string
  lastLogin: number // milliseconds
  /** Without its salt no PIN is worth anything, so PIN login works on devices that have it. Absent while it's off. */
  pinCost?: KeyCost
  /** For logins while the server can't be reached. */
  record: LoginRecord
}

const topic = 'logins'
const nameOf = (user: string) => `logins/${user}.json`

export function makeSavedLogins({ store, watchOthers, tellOthers }: CoreIo, onChange: () => void) {
  const stop = watchOthers?.((changed) => changed === topic && onChange())
  const tell = () => {
    tellOthers?.(topic)
    onChange()
  }

  async function parse(name: string, text: string | null): Promise<SavedLogin | undefined> {
    if (text == null) return
    try {
      const saved: SavedLogin = JSON.parse(text)
      if (typeof saved.username === 'string' && typeof saved.record.loginId === 'string') return saved
    } catch {}
    await keepDamaged(store, name, text)
    await store.remove(name)
  }

  return {
    read: async (user: string) => await parse(nameOf(user), await store.read(nameOf(user))),
    async readAll(): Promise<SavedLogin[]> {
      const names = await store.list('logins/')
      const texts = await store.readMany(names)
      const all = await Promise.all(texts.map((text, index) => parse(names[index], text)))
      return all.filter((saved) => saved != null)
    },
    async write(user: string, saved: SavedLogin) {
      await store.write(nameOf(user), JSON.stringify(saved))
      tell()
    },
    async remove(user: string) {
      await store.remove(nameOf(user))
      tell()
    },
    close: () => stop?.(),
  }
}
export type SavedLogins = ReturnType<typeof makeSavedLogins>
