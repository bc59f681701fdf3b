import { sameValue } from './sameValue'

type Callback = (value: any) => void
type Values<Target> = { [Name in keyof Target]?: Target[Name] }

/**
 * The moving side of an object with `watch` and `on`:
 *
 *     const live = makeWatchable(onError)
 *     const thing = { size: 1, watch: live.watch, on: live.on }
 *     live.change(thing, { size: 2 })
 *
 * The property changes at once, then its watchers run, then events that came later. A change made by a callback waits its turn,
 * so everybody hears of changes in their order. After `close` nothing fires.
 */
export function makeWatchable(onError: (error: Error) => void) {
  const listeners = new Map<string, Set<{ callback: Callback }>>()
  const queue: Array<{ topic: string; value: unknown }> = []
  let delivering = false
  let closed = false

  function subscribe(topic: string, callback: Callback) {
    const listener = { callback }
    const group = listeners.get(topic) ?? new Set()
    listeners.set(topic, group.add(listener))
    return () => void group.delete(listener)
  }

  function set<Target extends object>(target: Target, values: Values<Target>) {
    const changed = (Object.keys(values) as Array<keyof Target & string>).filter((name) => !sameValue(target[name], values[name]))
    for (const name of changed) target[name] = values[name] as Target[typeof name]
    return changed.map((name) => ({ topic: `watch ${name}`, value: values[name] }))
  }

  function deliver() {
    if (delivering) return
    delivering = true
    try {
      for (let next = queue.shift(); next != null; next = queue.shift()) {
        const group = listeners.get(next.topic)
        for (const listener of [...(group ?? [])]) {
          if (!group?.has(listener)) continue
          try {
            listener.callback(next.value)
          } catch (error) {
            onError(error as Error)
          }
        }
      }
    } finally {
      delivering = false // even when nobody can be told of an error
    }
  }

  return {
    watch: (name: string, callback: Callback) => subscribe(`watch ${name}`, callback),
    on: (event: string, callback: Callback) => subscribe(`on ${event}`, callback),

    /** Sets the properties that really differ and tells their watchers. Says whether any did. */
    change<Target extends object>(target: Target, values: Values<Target>): boolean {
      const news = set(target, values)
      if (!closed) queue.push(...news)
      deliver()
      return news.length > 0
    },
    emit(event: string, payload?: unknown) {
      if (closed) return
      queue.push({ topic: `on ${event}`, value: payload })
      deliver()
    },
    close() {
      closed = true
      queue.length = 0
      listeners.forEach((group) => group.clear())
    },
    /** The last change is heard, even when a callback makes it. */
    closeWith<Target extends object>(target: Target, values: Values<Target>) {
      closed = true
      queue.splice(0, queue.length, ...set(target, values))
      deliver()
    },
  }
}
