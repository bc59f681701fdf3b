import type { CoreIo } from '../io'
import { keepDamaged } from '../storage/keepDamaged'

export const blockTime = 60_000
const firstBlock = Date.UTC(2020, 0)
const leastTime = 100 * blockTime // on a device that believes in an earlier date: only blocks above 0 count, and wallets look some way back
const place = 'ledger/clock'
const topic = 'ledger clock'
const second = 1000

/** Blocks come with the time. Each chain has its own second of the minute. */
const shiftOf = (chain: string) => Array.from(chain).reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % blockTime, 7)

export function makeBlocks({ store, now, watchOthers, tellOthers }: CoreIo) {
  // The ledger's own time runs along with the device's, but never back when somebody sets that one.
  let clock = { time: Math.max(leastTime, now() - firstBlock), at: now() }
  let savedTime = -Infinity
  let saving: Promise<void> | undefined
  const watchers = new Map<string, Set<() => void>>()
  const timers = new Map<string, ReturnType<typeof setTimeout>>()

  const runOn = ({ time, at }: typeof clock, present = now()) => ({ time: time + Math.max(0, present - at), at: present })
  function getTime() {
    clock = runOn(clock)
    return clock.time
  }
  const heightOf = (chain: string) => Math.floor((getTime() + shiftOf(chain)) / blockTime)

  /** What another run or another copy of the app has shown counts here too. */
  async function load() {
    const text = await store.read(place)
    if (text == null) return
    let saved: typeof clock
    try {
      saved = JSON.parse(text)
      if (!(saved.time >= 0)) return
    } catch {
      return await keepDamaged(store, place, text)
    }
    const reached = runOn(saved)
    if (reached.time > getTime()) clock = reached
    savedTime = Math.max(savedTime, saved.time)
  }
  async function save() {
    await load().catch(() => {}) // it is read again at the next chance
    const time = getTime()
    await store.write(place, JSON.stringify(clock))
    savedTime = time
  }

  function wait(chain: string) {
    clearTimeout(timers.get(chain))
    const rest = blockTime - ((getTime() + shiftOf(chain)) % blockTime)
    timers.set(
      chain,
      setTimeout(() => {
        wait(chain)
        // Saved before anybody sees the block: the next run must not take it back.
        const tell = () => tick(chain)
        save().then(tell, tell)
      }, rest),
    )
  }
  const tick = (chain: string) => [...(watchers.get(chain) ?? [])].forEach((callback) => callback())
  function tickAll() {
    for (const chain of watchers.keys()) {
      wait(chain)
      tick(chain)
    }
  }

  const ready = load().catch(() => {})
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

    /** Remembers how far the ledger's time has come. Hundreds of wallets that wake together share a write. */
    async keep() {
      await ready
      if (getTime() - savedTime > second) await (saving ??= save().finally(() => (saving = undefined)))
    },

    /** One more block on every chain. */
    async make() {
      await ready
      getTime()
      clock.time += blockTime
      await save()
      tellOthers?.(topic)
      tickAll()
    },
  }
}
