import type { CoreIo } from '../io'

export const blockTime = 60_000
const firstBlock = Date.UTC(2020, 0)
const place = 'ledger/clock'
const topic = 'ledger clock'
const hour = 3_600_000

/** Blocks come with the time, so nothing is written for them. Each chain has its own second of the minute. */
const shiftOf = (chain: string) => Array.from(chain).reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % blockTime, 7)

export function makeBlocks({ store, now, watchOthers, tellOthers }: CoreIo) {
  // The ledger's own time runs along with the device's, but never back when somebody sets that one.
  let clock = { time: now() - firstBlock, at: now() }
  let savedAt = 0
  const watchers = new Map<string, Set<() => void>>()
  const timers = new Map<string, ReturnType<typeof setTimeout>>()

  async function load() {
    const saved: typeof clock = JSON.parse((await store.read(place).catch(() => null)) ?? '{"at":0}')
    if (!(saved.time >= 0)) return
    clock = saved.at <= now() ? saved : { time: saved.time, at: now() }
    savedAt = saved.at
  }
  async function set(time: number) {
    clock = { time, at: now() }
    savedAt = clock.at
    await store.write(place, JSON.stringify(clock))
  }
  const getTime = () => clock.time + Math.max(0, now() - clock.at)
  const heightOf = (chain: string) => Math.floor((getTime() + shiftOf(chain)) / blockTime)

  function wait(chain: string) {
    clearTimeout(timers.get(chain))
    const rest = blockTime - ((getTime() + shiftOf(chain)) % blockTime)
    timers.set(
      chain,
      setTimeout(() => tick(chain), rest),
    )
  }
  function tick(chain: string) {
    wait(chain)
    for (const callback of [...(watchers.get(chain) ?? [])]) callback()
  }
  const tickAll = () => [...watchers.keys()].forEach(tick)

  const ready = load().catch(() => {}) // a damaged clock is as good as none
  watchOthers?.((told) => {
    if (told === topic) load().then(tickAll, () => {})
  })

  return {
    ready,
    heightOf,

    /** The timer runs only while somebody watches. */
    watch(chain: string, callback: () => void) {
      const group = watchers.get(chain) ?? new Set()
      watchers.set(chain, group.add(callback))
      if (group.size === 1) wait(chain)
      return () => {
        if (!group.delete(callback) || group.size > 0) return
        watchers.delete(chain)
        clearTimeout(timers.get(chain))
        timers.delete(chain)
      }
    },

    /** Remembers how far the ledger's time has come, so that no change of the device's clock takes a block back. */
    async keep() {
      if (Math.abs(now() - savedAt) > hour) await set(getTime())
    },

    /** One more block on every chain. */
    async make() {
      await ready
      await set(getTime() + blockTime)
      tellOthers?.(topic)
      tickAll()
    },
  }
}
