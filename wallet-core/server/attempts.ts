import type { TextStore } from '../../platform/textStore.types'

/** Wrong tries in a row. */
interface Tries {
  wrong: number
  last: number // milliseconds
}

const free = { password: 5, pin: 3 }
export type GuessableWay = keyof typeof free
const longest = 24 * 60 * 60

/** Seconds that a number of wrong tries costs: 30, 60, 120 … once the free ones are used up. */
const price = (way: GuessableWay, { wrong }: Tries) => (wrong < free[way] ? 0 : Math.min(longest, 30 * 2 ** (wrong - free[way])))

/** Remembers wrong passwords and PINs across restarts. */
export function makeAttempts(store: TextStore, now: () => number) {
  const nameOf = (user: string, way: GuessableWay) => `server/tries/${user}.${way}`

  async function read(user: string, way: GuessableWay): Promise<Tries> {
    try {
      const { wrong, last } = JSON.parse((await store.read(nameOf(user, way))) ?? '{}')
      return { wrong: Number(wrong) || 0, last: Number(last) || 0 }
    } catch {
      return { wrong: 0, last: 0 }
    }
  }

  return {
    /** Seconds left. A clock that was set back never makes it longer than the full time. */
    async getWait(user: string, way: GuessableWay): Promise<number> {
      const tries = await read(user, way)
      const full = price(way, tries)
      return Math.ceil(Math.min(full, Math.max(0, full - (now() - tries.last) / 1000)))
    },
    /** Says how long the next try has to wait. */
    async addWrong(user: string, way: GuessableWay): Promise<number> {
      const tries = { wrong: (await read(user, way)).wrong + 1, last: now() }
      await store.write(nameOf(user, way), JSON.stringify(tries))
      return price(way, tries)
    },
    async forget(user: string, way: GuessableWay) {
      if ((await store.read(nameOf(user, way))) != null) await store.remove(nameOf(user, way))
    },
  }
}
